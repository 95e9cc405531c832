import { answerWithin, Silence } from '../../engine';

/** Ms to wait for another request, which may go unanswered too. */
const PATIENCE = 15_000;

/** The file is no longer on the page's server: a newer version of the game has replaced this one. */
export class Gone extends Error {}

/** Modules that failed to load once, by address, with the address they now run from. */
const rescued = new Map<string, Promise<string>>();
const IMPORT = /\b(?:from|import)\s*(["'`])(\.[^"'`]+)\1/g;
const LATE_IMPORT = /\bimport\(\s*["'`]([^"'`]+)/;

/** Modules being loaded. Another request for one of them means that the caller has given up on the first. */
const awaited = new Set<string>();
/** Modules for which the browser may wait forever. */
const silent = new Set<string>();

/**
 * Imports code on demand; `load` is a single `import()`. After a failed import, browsers consider
 * the file missing for good. Only a module that has never run makes them try again, and in older
 * Chromium not even that. If a request is never answered, they wait forever.
 */
export async function importLate<T>(load: () => Promise<T>): Promise<T> {
  const [, path] = LATE_IMPORT.exec(String(load)) ?? [];
  if (!path) return load();
  const address = new URL(path, import.meta.url).href;
  if (awaited.has(address)) silent.add(address);
  else {
    awaited.add(address);
    try {
      // The error is of no use: which file it names, if any, depends on the browser.
      return await load();
    } catch {
    } finally {
      awaited.delete(address);
    }
  }
  const found = await rescue(address);
  const { code } = await run(`import * as code from '${found}'; export { code };`);
  return code as T;
}

function rescue(address: string): Promise<string> {
  const known = rescued.get(address);
  if (known) return known;
  const found = answerWithin(PATIENCE, silent.has(address) ? copy(address) : find(address));
  rescued.set(address, found);
  found.catch((error) => {
    rescued.delete(address);
    if (error instanceof Silence) silent.add(address);
  });
  return found;
}

/** Returns the address itself if a new module can import it. */
async function find(address: string): Promise<string> {
  if (await comes(address)) return address;
  const copied = await copy(address);
  // WebKit requests a file again once it has been fetched, and by now all its parts have loaded.
  return (await comes(address)) ? address : copied;
}

/** Copies the module's text to an address of its own. */
async function copy(address: string): Promise<string> {
  // The cache would wait for the unanswered request.
  const answer = await fetch(address, { cache: 'no-store' });
  if (answer.status === 404) throw new Gone(`${address} is gone`);
  if (!answer.ok) throw new Error(`Can't load ${address}: status ${answer.status}`);
  let code = await answer.text();
  for (const [, , path = ''] of [...code.matchAll(IMPORT)]) {
    const part = new URL(path, address).href;
    code = code.replaceAll(path, await rescue(part));
  }
  return addressOf(code);
}

const comes = (address: string) =>
  run(`import '${address}';`).then(
    () => true,
    () => false,
  );

const addressOf = (code: string) =>
  URL.createObjectURL(new Blob([code], { type: 'text/javascript' }));

const run = (code: string) => import(/* @vite-ignore */ addressOf(code));
