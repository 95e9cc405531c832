import { answerWithin, Silence } from '../../engine';

/** Ms for which a new request may be silent, too. */
const PATIENCE = 15_000;

/** The page's server has no such file any more: a newer game has taken this one's place there. */
export class Gone extends Error {}

/** Code that was lost once, by its address: from where it runs now. */
const rescued = new Map<string, Promise<string>>();
const IMPORT = /\b(?:from|import)\s*(["'`])(\.[^"'`]+)\1/g;
const LATE_IMPORT = /\bimport\(\s*["'`]([^"'`]+)/;

/** Code that is on its way. Who asks for it once more has given the first request up. */
const awaited = new Set<string>();
/** Code for which the browser may wait for good. */
const silent = new Set<string>();

/**
 * Runs code that comes when it is needed: `load` is one `import()`. Where that fails, browsers take the file for
 * lost from then on. Only a module that has never run makes them ask again, and older Chromium not even that.
 * Where it is never answered, they wait for good.
 */
export async function importLate<T>(load: () => Promise<T>): Promise<T> {
  const [, path] = LATE_IMPORT.exec(String(load)) ?? [];
  if (!path) return load();
  const address = new URL(path, import.meta.url).href;
  if (awaited.has(address)) silent.add(address);
  else {
    awaited.add(address);
    try {
      // The error names another file in each browser, or none.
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

/** The address itself if a new module gets it from there. */
async function find(address: string): Promise<string> {
  if (await comes(address)) return address;
  const copied = await copy(address);
  // WebKit has asked anew for what was just fetched, and all its parts are there by now.
  return (await comes(address)) ? address : copied;
}

/** Its text, at an address of its own. */
async function copy(address: string): Promise<string> {
  // The cache would wait for the request that isn't answered.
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
