import { abortAfter } from '../abortAfter';

/**
 * An update as stored in the browser, for the page and its worker. A single entry lists its files,
 * so that it takes effect all at once or not at all.
 */
export interface PageUpdate {
  /** The version reported by the page's server: the update only applies on top of that one. */
  readonly base: string;
  /** Where each file is stored, by its path relative to the page. */
  readonly places: ReadonlyMap<string, string>;
}

const CURRENT = 'update/current';

/** Never part of an update: it always tells which version the page's server has. */
export const BASE_VERSION = 'version.manifest';

/** The folder of the page, which is also the worker's. */
export const pageFolder = (): string => new URL('.', location.href).href;

const storeName = () => `update of ${pageFolder()}`;

export const openStore = (): Promise<Cache> => caches.open(storeName());

export async function readUpdate(): Promise<PageUpdate | null> {
  if (!(await caches.has(storeName()))) return null;
  const entry = await (await openStore()).match(CURRENT);
  if (!entry) return null;
  const { base, places } = await entry.json();
  return { base, places: new Map(places) };
}

/** Activates the update from the next start on, and removes files that no longer belong to it. */
export async function writeUpdate({ base, places }: PageUpdate): Promise<void> {
  const store = await openStore();
  await store.put(CURRENT, new Response(JSON.stringify({ base, places: [...places] })));
  const used = new Set([CURRENT, ...places.values()].map((place) => pageFolder() + place));
  const old = (await store.keys()).filter(({ url }) => !used.has(url));
  await Promise.all(old.map((request) => store.delete(request)));
}

export const forgetUpdate = (): Promise<boolean> => caches.delete(storeName());

/** The version on the page's server; null if the server doesn't have the game. */
export async function readBase(limit: number): Promise<string | null> {
  const options = { cache: 'no-store', signal: abortAfter(limit) } as const;
  const answer = await fetch(pageFolder() + BASE_VERSION, options);
  if (answer.status === 404) return null;
  if (!answer.ok) throw new Error(`${BASE_VERSION}: status ${answer.status}`);
  return answer.text();
}
