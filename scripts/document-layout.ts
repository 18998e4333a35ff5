// The look of the shipped PDFs, and the blocks that they are written with. Texts are HTML, in Spanish.
import { readFileSync } from 'node:fs';
import dictionary from '../src/assets/i18n/es.json' with { type: 'json' };

/** The app's Spanish texts, so that a document and a screen say the same. */
export const es = dictionary;

export interface Document {
  file: `${string}.pdf`;
  /** Ships it as Base64 inside this data file of `assets/json`, not in `assets/documents`. */
  json?: `base64${string}.json`;
  title: string;
  intro: string;
  blocks: string[];
}

/** A name, or a name and its explanation. */
export type Item = string | [name: string, explanation: string];

const list = (kind: string) => (heading: string, items: Item[]) => {
  const rows = items.map((item) => {
    const [name, explanation = ''] = [item].flat();
    return `<li><div><b>${name}</b><p>${explanation}</p></div></li>`;
  });
  return `<section><h2>${heading}</h2><ol class="${kind}">${rows.join('')}</ol></section>`;
};

/** Things to gather, each with a box to tick. */
export const checklist = list('checklist');
/** Things to do, numbered. */
export const steps = list('steps');
export const section = (heading: string, ...paragraphs: string[]) =>
  `<section><h2>${heading}</h2>${paragraphs.map((text) => `<p>${text}</p>`).join('')}</section>`;
export const note = (text: string) => `<aside>${text}</aside>`;

const logo = readFileSync('src/assets/img/zintra.svg', 'utf8');
const font = readFileSync(
  'node_modules/@fontsource-variable/hanken-grotesk/files/hanken-grotesk-latin-wght-normal.woff2',
  'base64',
);
const tokens = readFileSync('src/theme/theme.scss', 'utf8').match(/--[\w-]+: #\w+;/g)!;

export const toPage = ({ title, intro, blocks }: Document) => `<!doctype html>
<html lang="es">
<title>${title}</title>
<style>
  @font-face { font-family: App; font-weight: 100 900; src: url(data:font/woff2;base64,${font}); }
  :root { ${tokens.join(' ')} }
  @page {
    size: letter;
    margin: 16mm 20mm 18mm;
    @bottom-right { content: counter(page) ' / ' counter(pages); font: 9pt App; color: var(--ink-soft); }
  }
  * { margin: 0; padding: 0; }
  body { font: 12pt/1.35 App; color: var(--ink); }
  header { display: flex; align-items: center; justify-content: space-between; padding-bottom: 10pt; border-bottom: 2pt solid var(--action); }
  header svg { height: 22pt; }
  h1 { margin: 16pt 0 4pt; font-size: 22pt; line-height: 1.15; }
  h2 { margin: 16pt 0 4pt; font-size: 14pt; color: var(--deep); break-after: avoid; }
  p { color: var(--ink-soft); }
  p + p { margin-top: 6pt; }
  li { display: flex; gap: 10pt; padding: 4pt 0; break-inside: avoid; counter-increment: item; }
  li + li { border-top: 1px solid var(--line); }
  section:has(ol) { break-inside: avoid; }
  ol { counter-reset: item; }
  li::before { flex: none; box-sizing: border-box; width: 16pt; height: 16pt; }
  .checklist li::before { content: ''; border: 1.5pt solid var(--action); border-radius: 4pt; }
  .steps li::before { content: counter(item); font: 700 10pt/16pt App; text-align: center; color: #fff; background: var(--action); border-radius: 50%; }
  aside { margin-top: 14pt; padding: 10pt 14pt; background: var(--tint); border-radius: 10pt; break-inside: avoid; }
</style>
<header>${logo}<b>Brevanta</b></header>
<h1>${title}</h1>
<p>${intro}</p>
${blocks.join('')}`;
