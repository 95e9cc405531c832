/** Code that was lost once, by its address: from where it runs now. */
const rescued = new Map<string, Promise<string>>();
const IMPORT = /\b(?:from|import)\s*(["'`])(\.[^"'`]+)\1/g;

/**
 * Runs code that didn't load. Chromium never asks again for the same address, neither for the code itself nor
 * for what it imports: so the text of what was lost is fetched, and runs from an address of its own.
 */
export async function importAgain<T>(error: unknown): Promise<T> {
  const [address] = /\bhttps?:\S+\.js\b/.exec(String(error)) ?? [];
  if (!address) throw error;
  return import(/* @vite-ignore */ await rescue(address));
}

function rescue(address: string): Promise<string> {
  const known = rescued.get(address);
  if (known) return known;
  const found = find(address);
  rescued.set(address, found);
  found.catch(() => rescued.delete(address));
  return found;
}

/** The address itself if nothing is wrong with it. */
async function find(address: string): Promise<string> {
  try {
    await import(/* @vite-ignore */ address);
    return address;
  } catch {
    const answer = await fetch(address);
    if (!answer.ok) throw new Error(`Can't load ${address}: status ${answer.status}`);
    let code = await answer.text();
    for (const [, , path = ''] of [...code.matchAll(IMPORT)]) {
      code = code.replaceAll(path, await rescue(new URL(path, address).href));
    }
    return URL.createObjectURL(new Blob([code], { type: 'text/javascript' }));
  }
}
