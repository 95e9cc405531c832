import {
  createServer,
  type InlineConfig,
  type PreviewServer,
  preview,
  type ViteDevServer,
} from 'vite';
import type { Trial } from '../server/GameServer';
import { MemoryStore } from '../server/store/MemoryStore';
import { openStore } from '../server/store/openStore';
import type { Store } from '../server/store/Store';
import { gameServer } from './gameServer';

export interface Served {
  url: string;
  close(): Promise<void>;
}

function served(server: ViteDevServer | PreviewServer): Served {
  const url = server.resolvedUrls?.local[0];
  if (!url) throw new Error('The web server has no address.');
  return { url, close: () => server.close() };
}

/** The players of this machine. Without this store, a server forgets everything. */
export function localPlayers(): Store {
  try {
    return openStore(process.env.STORE || '.store');
  } catch (error) {
    // The message says what to do, usually to stop another server first.
    console.error(error instanceof Error ? error.message : error);
    process.exit(1);
  }
}

function readZone(): number | undefined {
  const { ZONE } = process.env;
  if (!ZONE) return undefined;
  if (!Number.isFinite(Number(ZONE)))
    throw new Error(`ZONE must be a number of hours, not '${ZONE}'`);
  return Number(ZONE);
}

/** Nobody can pay on this machine, so what costs money is free. */
export const localTrial: Trial = {
  unpaid: true,
  zone: readZone(),
  isTaught: Boolean(process.env.TAUGHT),
};

/** New players start at the main screen. */
const taught: Trial = { isTaught: true };

/** Serves the built client with the game server. Port 0 selects any free one. */
export async function serveBuild(
  port: number,
  players: Store = new MemoryStore(),
  trial: Trial = taught,
): Promise<Served> {
  return served(await preview({ plugins: [gameServer(players, trial)], preview: { port } }));
}

/** Serves the sources with the game server, compiled on demand. */
export async function serveSources(
  port: number,
  options: InlineConfig = {},
  players: Store = new MemoryStore(),
  trial: Trial = taught,
): Promise<Served> {
  const server = await createServer({
    ...options,
    plugins: [gameServer(players, trial)],
    server: { ...options.server, port },
  });
  return served(await server.listen());
}
