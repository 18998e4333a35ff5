// npm run documents -- [filter]: prints the PDFs that ship with the app, those whose file name contains the filter.
// Each file in scripts/documents/ exports a list of them. The PDFs are committed, so a build needs no browser.
import { globSync, writeFileSync } from 'node:fs';
import { pathToFileURL } from 'node:url';
import { chromium } from '@playwright/test';
import { type Document, toPage } from './document-layout.ts';
import { findChromium } from './setup.mjs';

const [filter = ''] = process.argv.slice(2);
const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();

for (const source of globSync('scripts/documents/*.ts')) {
  const module = (await import(pathToFileURL(source).href)) as { default: Document[] };
  for (const document of module.default.filter(({ file }) => file.includes(filter))) {
    save(document, await print(document));
  }
}
await browser.close();

async function print(content: Document): Promise<Buffer> {
  await page.setContent(toPage(content));
  await page.evaluate(() => document.fonts.ready);
  const pdf = await page.pdf({ preferCSSPageSize: true, printBackground: true, tagged: true });
  // A fixed date of the same length: an unchanged document keeps its bytes, and Git sees no change.
  const dated = pdf.toString('latin1').replace(/(?<=Date \(D:)\d{14}/g, '20260101000000');
  return Buffer.from(dated, 'latin1');
}

function save({ file, json }: Document, pdf: Buffer): void {
  const path = json ? `src/assets/json/${json}` : `src/assets/documents/${file}`;
  const documento = { file: pdf.toString('base64'), fileName: file };
  writeFileSync(path, json ? `${JSON.stringify({ documento })}\n` : pdf);
  console.log(`${path} (${Math.round(pdf.length / 1024)} kB)`);
}
