import { clock } from '../../core/clock';
import { log } from '../../core/errors';
import { BASE_VERSION, openStore, readBase, readUpdate, writeUpdate } from './pageUpdate';
import workerAddress from './worker?worker&url';

const LIMIT_MS = 15_000;

/** Browsers only run scripts and styles served with the right type. */
const TYPES: Readonly<Record<string, string>> = {
  html: 'text/html; charset=utf-8',
  js: 'text/javascript',
  css: 'text/css',
  json: 'application/json',
  webp: 'image/webp',
  png: 'image/png',
  svg: 'image/svg+xml',
  woff2: 'font/woff2',
  flac: 'audio/flac',
};

const typeOf = (path: string) => TYPES[path.slice(path.lastIndexOf('.') + 1)] ?? 'text/plain';

async function startWorker(): Promise<void> {
  const { active } = await navigator.serviceWorker.register(workerAddress);
  if (active) return;
  const late = new Promise<never>((_, reject) => {
    clock.after(LIMIT_MS, () => reject(new Error('The worker for updates did not start')));
  });
  await Promise.race([navigator.serviceWorker.ready, late]);
}

/** False on an insecure connection, in some private windows, or when storage is blocked. */
export async function canKeepForPage(): Promise<boolean> {
  try {
    await startWorker();
    await openStore();
    return true;
  } catch (error) {
    log.warn("This browser can't keep updates", error);
    return false;
  }
}

/**
 * Keeps files in the browser's own storage. From its next start, the page gets them instead of the
 * server's.
 */
export async function keepForPage(files: ReadonlyMap<string, Uint8Array>): Promise<void> {
  await startWorker();
  // A page that was loaded without the worker runs on the server's files alone.
  const former = navigator.serviceWorker.controller ? await readUpdate() : null;
  const base = former?.base ?? (await readBase(LIMIT_MS));
  if (base === null) throw new Error(`The page's server has no ${BASE_VERSION}`);
  const places = new Map(former?.places);
  const store = await openStore();
  const folder = `update/${Date.now()}/`;
  for (const [path, bytes] of files) {
    if (path === BASE_VERSION) continue;
    const place = folder + encodeURIComponent(path);
    const headers = { 'Content-Type': typeOf(path) };
    await store.put(place, new Response(bytes as BodyInit, { headers }));
    places.set(path, place);
  }
  await writeUpdate({ base, places });
}
