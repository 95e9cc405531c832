/*
 * Simulates the chosen kinds of player on a pool of threads and prints what came of it. One kind's
 * players are finished and reported before the next kind starts, and their stories are kept by
 * kind. Without names on the command line, the collected stories are then measured against the
 * targets, and a limit that doesn't hold sets a failing exit code.
 */
import { parseArgs } from 'node:util';
import { marked } from './balance/figures';
import type { Story } from './economy/Diary';
import type { Life } from './economy/Gardener';
import { type Kind, profiles } from './economy/profiles';
import { report } from './economy/report';
import { type Stories, targets } from './economy/targets';
import { refuseUnknown } from './misuse';
import { Pool } from './Pool';

/**
 * Lets players of several kinds live in the game for three months, and fails if they don't progress
 * as intended. With names of kinds, it only reports their progress.
 */
export default async function economy(args: string[]): Promise<void> {
  const { values, positionals: names } = parseArgs({
    args,
    allowPositionals: true,
    options: {
      players: { type: 'string', default: '16' },
      threads: { type: 'string', default: '3' },
    },
  });
  refuseUnknown('kind of player', names, Object.keys(profiles));
  const kinds = (Object.keys(profiles) as Kind[]).filter(
    (kind) => names.length === 0 || names.includes(kind),
  );
  const stories = new Map<Kind, readonly Story[]>();
  const pool = await Pool.open<Life, Story>('economy', Number(values.threads));
  try {
    for (const kind of kinds) {
      const profile = profiles[kind];
      // Seeds count from 1, so 3 players get 1, 2 and 3, and each kind is run with the same seeds.
      const seeds = Array.from({ length: Number(values.players) }, (_, i) => i + 1);
      const lived = await pool.run(seeds.map((seed) => ({ profile, seed })));
      stories.set(kind, lived);
      for (const line of report(lived)) console.log(`${profile.name}: ${line}`);
    }
  } finally {
    await pool.close();
  }
  // The targets take the stories of all kinds, which a run with names may not have.
  if (names.length > 0) return;
  for (const [name, target] of Object.entries(targets)) {
    const finding = target(Object.fromEntries(stories) as Stories);
    console.log(`${name}: ${marked(finding)}`);
    // Setting the code instead of exiting lets the remaining targets be printed.
    if (finding.limits.some(({ holds }) => !holds)) process.exitCode = 1;
  }
}
