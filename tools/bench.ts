import { readdirSync } from 'node:fs';
import { pathToFileURL } from 'node:url';
import { build } from 'vite';
import { refuseUnknown } from './misuse';

/** A line of the report. A value above its limit is a failure. */
export interface Figure {
  name: string;
  value: number;
  limit: number;
  unit?: string;
}

/** Bundled like the client, so that the code runs as fast and finds its assets. */
async function load(name: string): Promise<{ run(): Promise<Figure[]> }> {
  const outDir = '.build/bench';
  await build({
    logLevel: 'warn',
    build: { ssr: `tools/bench/${name}.ts`, outDir, emptyOutDir: false, copyPublicDir: false },
  });
  return import(pathToFileURL(`${outDir}/${name}.js`).href);
}

/**
 * Runs the modules in tools/bench, each with a `run(): Promise<Figure[]>`, or only those named.
 * They run one after the other, so as not to disturb each other.
 */
export default async function bench(names: string[]): Promise<void> {
  const found = readdirSync('tools/bench')
    .filter((file) => file.endsWith('.ts'))
    .map((file) => file.replace('.ts', ''));
  refuseUnknown('benchmark', names, found);

  for (const name of names.length > 0 ? names : found) {
    const { run } = await load(name);
    for (const { name, value, limit, unit = '' } of await run()) {
      const good = value <= limit;
      console.log(
        `${name}: ${value.toFixed(2)}${unit} (${limit}${unit})${good ? '' : ' too high'}`,
      );
      if (!good) process.exitCode = 1;
    }
  }
}
