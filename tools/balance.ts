import { parseArgs } from 'node:util';
import type { Match } from './balance/Arena';
import { experiments } from './balance/experiments';
import { marked } from './balance/figures';
import type { Outcome } from './balance/Watch';
import { refuseUnknown } from './misuse';
import { Pool } from './Pool';

/**
 * Plays matches between computer players and prints how strong, long and fair they are, for all
 * experiments or those named. Fails if a figure is outside its limits.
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
  refuseUnknown('experiment', names, Object.keys(experiments));
  const pool = await Pool.open<Match, Outcome>('balance', Number(values.threads));
  try {
    for (const [name, run] of Object.entries(experiments)) {
      if (names.length > 0 && !names.includes(name)) continue;
      for await (const finding of run(Number(values.matches), (matches) => pool.run(matches))) {
        console.log(`${name}: ${marked(finding)}`);
        if (finding.limits.some(({ holds }) => !holds)) process.exitCode = 1;
      }
    }
  } finally {
    await pool.close();
  }
}
