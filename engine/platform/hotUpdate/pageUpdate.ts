import { abortAfter } from '../abortAfter';

/**
 * An update as the browser keeps it, for the page and for its worker. A single entry says what belongs to
 * it, so that it takes effect at once or not at all.
 */
export interface PageUpdate {
  /** What the page's server said of its version: the update completes just that one. */
  readonly base: string;
  /** The file's place in the store, by its path beside the page. */
  readonly places: ReadonlyMap<string, string>;
}

const CURRENT = 'update/current';

/** Never part of an update: it always tells what the page's server has. */
export const BASE_VERSION = 'version.manifest';

/** The folder of the page, which is the worker's, too. */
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

/** Puts the update in force, from the next start on, and removes what no longer belongs to it. */
export async function writeUpdate({ base, places }: PageUpdate): Promise<void> {
  const store = await openStore();
  await store.put(CURRENT, new Response(JSON.stringify({ base, places: [...places] })));
  const used = new Set([CURRENT, ...places.values()].map((place) => pageFolder() + place));
  const old = (await store.keys()).filter(({ url }) => !used.has(url));
  await Promise.all(old.map((request) => store.delete(request)));
}

export const forgetUpdate = (): Promise<boolean> => caches.delete(storeName());

/** What the page's server has now; null when it is another one, which knows nothing of the game. */
export async function readBase(limit: number): Promise<string | null> {
  const options = { cache: 'no-store', signal: abortAfter(limit) } as const;
  const answer = await fetch(pageFolder() + BASE_VERSION, options);
  if (answer.status === 404) return null;
  if (!answer.ok) throw new Error(`${BASE_VERSION}: status ${answer.status}`);
  return answer.text();
}
