/** The page's server has no such file any more: a newer game has taken this one's place there. */
export class Gone extends Error {}

/** Code that was lost once, by its address: from where it runs now. */
const rescued = new Map<string, Promise<string>>();
const IMPORT = /\b(?:from|import)\s*(["'`])(\.[^"'`]+)\1/g;
const LATE_IMPORT = /\bimport\(\s*["'`]([^"'`]+)/;

/**
 * Runs code that comes when it is needed: `load` is one `import()`. Where that fails, browsers take the file for
 * lost from then on. Only a module that has never run makes them ask again, and older Chromium not even that.
 */
export async function importLate<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    // The error names another file in each browser, or none.
    const [, path] = LATE_IMPORT.exec(String(load)) ?? [];
    if (!path) throw error;
    const address = await rescue(new URL(path, import.meta.url).href);
    const { code } = await run(`import * as code from '${address}'; export { code };`);
    return code as T;
  }
}

function rescue(address: string): Promise<string> {
  const known = rescued.get(address);
  if (known) return known;
  const found = find(address);
  rescued.set(address, found);
  found.catch(() => rescued.delete(address));
  return found;
}

/** The address itself if a new module gets it from there. Else its text runs from an address of its own. */
async function find(address: string): Promise<string> {
  if (await comes(address)) return address;
  const answer = await fetch(address);
  if (answer.status === 404) throw new Gone(`${address} is gone`);
  if (!answer.ok) throw new Error(`Can't load ${address}: status ${answer.status}`);
  let code = await answer.text();
  for (const [, , path = ''] of [...code.matchAll(IMPORT)]) {
    const part = new URL(path, address).href;
    code = code.replaceAll(path, await rescue(part));
  }
  // WebKit has asked anew for what was just fetched, and all its parts are there by now.
  if (await comes(address)) return address;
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
