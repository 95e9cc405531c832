import build from './build';
import { localPlayers, localTrial, serveBuild } from './serve';

/** Builds the client and serves it with the local game server. */
export default async function start(): Promise<void> {
  // Must come first, since the players may be in use.
  const players = localPlayers();
  await build([]);
  const { url } = await serveBuild(Number(process.env.PORT ?? 8080), players, localTrial);
  console.log(`\nThe game is at ${url}`);
}
