import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

interface Output {
  inputs: Record<string, { bytesInOutput: number }>;
  imports: { path: string; kind: string }[];
  bytes: number;
}

/** Where a source file comes from: a package, or a folder of the app. */
function owner(path: string) {
  const [, name] = /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(path) ?? [];
  if (name) return name.replace(/^@(angular|ionic|stencil|ngrx)\/.*/, '@$1');
  return /^src\/(app\/)?[^/]+(?=\/)/.exec(path)?.[0] ?? 'src';
}

/** Prints what the scripts and styles of the first load are made of, in kB. */
export function weigh(folder: string) {
  const stats = readFileSync(join(folder, 'browser-stats.json'), 'utf8');
  const { outputs } = JSON.parse(stats) as { outputs: Record<string, Output> };
  const page = readFileSync(join(folder, 'browser/index.html'), 'utf8');
  const first = new Set(Object.keys(outputs).filter((file) => page.includes(`"${file}"`)));
  for (const file of first)
    for (const { path, kind } of outputs[file].imports)
      if (kind === 'import-statement' && path in outputs) first.add(path);

  const parts: Record<string, { raw: number; compressed: number }> = {};
  const add = (name: string, raw: number, compressed: number) => {
    parts[name] ??= { raw: 0, compressed: 0 };
    parts[name].raw += raw / 1000;
    parts[name].compressed += compressed / 1000;
  };
  for (const file of first) {
    const content = readFileSync(join(folder, 'browser', file));
    const compressed = brotliCompressSync(content).length;
    add('all', content.length, compressed);
    const inputs = Object.entries(outputs[file].inputs);
    const sum = inputs.reduce((sum, [, { bytesInOutput }]) => sum + bytesInOutput, 0);
    for (const [path, { bytesInOutput }] of inputs)
      add(owner(path), (content.length * bytesInOutput) / sum, (compressed * bytesInOutput) / sum);
  }
  const rows = Object.entries(parts).sort(([, a], [, b]) => b.compressed - a.compressed);
  for (const [name, { raw, compressed }] of rows)
    if (compressed >= 0.5)
      console.log(`${compressed.toFixed(0).padStart(6)} ${raw.toFixed(0).padStart(6)}  ${name}`);
}
