import {
  forgetUpdate,
  openStore,
  type PageUpdate,
  pageFolder,
  readBase,
  readUpdate,
} from './pageUpdate';

/** The part of a service worker's global scope that is used here. */
interface WorkerScope {
  readonly registration: ServiceWorkerRegistration;
  addEventListener(type: 'fetch', listen: (event: FetchEvent) => void): void;
}

interface FetchEvent extends Event {
  readonly request: Request;
  respondWith(answer: Promise<Response>): void;
}

const scope = self as unknown as WorkerScope;

/** If the server stays silent for longer, the stored update remains in force. */
const BASE_LIMIT = 3000;
const START_PAGE = 'index.html';

let update: Promise<PageUpdate | null> | undefined;

/**
 * Checked whenever the page starts: if the server's version has changed since, the update is
 * removed, and the worker with it.
 */
async function updateInForce(): Promise<PageUpdate | null> {
  const stored = await readUpdate();
  const base = await readBase(BASE_LIMIT).catch(() => stored?.base);
  if (stored && stored.base === base) return stored;
  await forgetUpdate();
  await scope.registration.unregister();
  return null;
}

async function keptFile(path: string): Promise<Response | undefined> {
  if (path === START_PAGE) update = updateInForce();
  update ??= readUpdate();
  const place = (await update)?.places.get(path);
  return place === undefined ? undefined : (await openStore()).match(place);
}

/** If storage fails, the page must still get the server's files. */
async function answer(request: Request, path: string): Promise<Response> {
  const kept = await keptFile(path).catch(() => undefined);
  return kept ?? fetch(request);
}

scope.addEventListener('fetch', (event) => {
  const { request } = event;
  const address = request.url.replace(/[?#].*$/s, '');
  if (request.method !== 'GET' || !address.startsWith(pageFolder())) return;
  const path = decodeURI(address.slice(pageFolder().length));
  event.respondWith(answer(request, path || START_PAGE));
});
