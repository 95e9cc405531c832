import { spawnSync } from 'node:child_process';
import { announce, readSettings, serveBuild } from './serve';

/** Builds the client and serves it with the local game server. */
export default async function start(): Promise<void> {
  // Must come first, since the players may be in use.
  const { port, players, trial } = readSettings();
  // In a process of its own: the server would keep its memory, which can exceed a gigabyte.
  const { status } = spawnSync(process.execPath, ['tools/run.mjs', 'build'], { stdio: 'inherit' });
  if (status !== 0) process.exit(1);
  announce(await serveBuild(port, players, trial));
}
