import { parseArgs } from 'node:util';
import { experiments } from './balance/experiments';
import { Pool } from './balance/Pool';

/**
 * Plays matches between computer players and prints how strong, long and fair they are: all experiments,
 * or those that are named.
 */
export default async function balance(args: string[]): Promise<void> {
  const { values, positionals: names } = parseArgs({
    args,
    allowPositionals: true,
    options: {
      matches: { type: 'string', default: '100' },
      threads: { type: 'string', default: '3' },
    },
  });
  const unknown = names.filter((name) => !Object.hasOwn(experiments, name));
  if (unknown.length > 0) {
    throw new Error(`No experiment ${unknown}. There are: ${Object.keys(experiments)}`);
  }
  const pool = await Pool.open(Number(values.threads));
  try {
    for (const [name, run] of Object.entries(experiments)) {
      if (names.length > 0 && !names.includes(name)) continue;
      for await (const line of run(Number(values.matches), (matches) => pool.play(matches))) {
        console.log(`${name}: ${line}`);
      }
    }
  } finally {
    await pool.close();
  }
}
