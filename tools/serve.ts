import { once } from 'node:events';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { attach } from '../server';
import { sendFile } from '../server/files';
import type { Trial } from '../server/GameServer';
import { MemoryStore } from '../server/store/MemoryStore';
import { openStore } from '../server/store/openStore';
import type { Store } from '../server/store/Store';

export interface Served {
  url: string;
  close(): Promise<void>;
}

/** Opens the server to this machine, on the port or, if that is taken, the next free one. */
export async function listen(web: Server, port: number): Promise<Served> {
  web.listen(port, '127.0.0.1');
  try {
    await once(web, 'listening');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    return listen(web, port + 1);
  }
  return {
    url: `http://127.0.0.1:${(web.address() as AddressInfo).port}/`,
    close: async () => {
      web.close();
      web.closeAllConnections();
    },
  };
}

/**
 * From now on, an unforeseen error, such as a package's at an odd request, costs only that request
 * instead of ending the server, and with it everybody's game.
 */
function outliveErrors(): void {
  process.on('uncaughtException', (error) => console.error('An unexpected error', error));
  // Whoever reads the log may have left. Without this, that would be another unexpected error to log.
  for (const log of [process.stdout, process.stderr]) log.on('error', () => {});
}

/** Tells where the game is, and keeps it there whatever happens. */
export function announce({ url }: Served): void {
  outliveErrors();
  console.log(`\nThe game is at ${url}`);
}

/** Returns undefined if the variable isn't set. */
function read(name: string, kind: string, isValid: (value: number) => boolean): number | undefined {
  const text = process.env[name];
  if (!text) return undefined;
  if (isValid(Number(text))) return Number(text);
  throw new Error(`${name} must be ${kind}, not '${text}'`);
}

const isPort = (port: number) => Number.isInteger(port) && port >= 0 && port < 2 ** 16;

/** What the environment sets for the server of this machine. A mistake in it ends the program. */
export function readSettings(): { port: number; players: Store; trial: Trial } {
  try {
    const port = read('PORT', 'a whole number below 65536', isPort) ?? 8080;
    const zone = read('ZONE', 'a number of hours', Number.isFinite);
    // Nobody can pay on this machine, so what costs money is free.
    const trial = { unpaid: true, zone, isTaught: Boolean(process.env.TAUGHT) };
    return { port, players: openStore(process.env.STORE || '.store'), trial };
  } catch (error) {
    // The message says what to do, for example, to stop another server first.
    console.error(error instanceof Error ? error.message : error);
    process.exit(1);
  }
}

/** New players start at the main screen. */
const taught: Trial = { isTaught: true };

/** Serves the built client with the game server. Port 0 selects any free one. */
export function serveBuild(
  port: number,
  players: Store = new MemoryStore(),
  trial: Trial = taught,
  folder = 'dist',
): Promise<Served> {
  const web = createServer();
  const page = createServer((request, response) => sendFile(folder, request, response));
  attach(web, page, players, trial);
  return listen(web, port);
}
