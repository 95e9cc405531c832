import { sha1 } from '../../../engine/platform/digest';

/**
 * The parts of Node.js that the game server needs, for use in a page: there is no disk, and nobody
 * to keep secrets from.
 */

const refuse = (): never => {
  throw new Error('A page has no disk');
};

export const existsSync = () => false;
export const [readFileSync, statSync, serialize, deserialize] = [refuse, refuse, refuse, refuse];

export const sep = '/';
export const resolve = (...parts: string[]) => parts.join(sep);

export const randomBytes = () => ({ toString: () => Math.random().toString(16).slice(2) });
export const createHash = () => ({
  update(text: string) {
    const bytes = new TextEncoder().encode(text);
    return { digest: (form?: string) => (form === 'hex' ? sha1(bytes) : bytes) };
  },
});
export const timingSafeEqual = (a: Uint8Array, b: Uint8Array) => String(a) === String(b);

const nextTick = (work: () => void) => queueMicrotask(work);
Object.assign(globalThis, { process: { env: {}, nextTick } });
