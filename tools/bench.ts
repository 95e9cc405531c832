import { readdirSync } from 'node:fs';

/** One line of the report. A value above its limit falls short. */
export interface Figure {
  name: string;
  value: number;
  limit: number;
  unit?: string;
}

const folder = new URL('./bench/', import.meta.url);

/**
 * Runs the modules in tools/bench, each with a `run(): Promise<Figure[]>`, or only those named.
 * One after the other, so that none disturbs the next.
 */
export default async function bench(names: string[]): Promise<void> {
  const found = readdirSync(folder)
    .filter((file) => file.endsWith('.ts'))
    .map((file) => file.replace('.ts', ''));
  const unknown = names.filter((name) => !found.includes(name));
  if (unknown.length > 0) throw new Error(`No benchmark ${unknown}. There are: ${found}`);

  for (const name of names.length > 0 ? names : found) {
    const { run }: { run(): Promise<Figure[]> } = await import(new URL(`${name}.ts`, folder).href);
    for (const { name, value, limit, unit = '' } of await run()) {
      const good = value <= limit;
      console.log(
        `${name}: ${value.toFixed(2)}${unit} (${limit}${unit})${good ? '' : ' too much'}`,
      );
      if (!good) process.exitCode = 1;
    }
  }
}
