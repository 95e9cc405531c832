import { existsSync, readFileSync, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { resolve, sep } from 'node:path';

/** Where clients download the update. */
export const UPDATE_PATH = '/update';

/** The folder with the built client for players. It may come, change and go at any time. */
const folder = () => process.env.UPDATE;

/** Undefined if no update is published. */
export function publishedVersion(): string | undefined {
  const manifest = resolve(folder() ?? '', 'version.manifest');
  if (!folder() || !existsSync(manifest)) return undefined;
  return JSON.parse(readFileSync(manifest, 'utf8')).version;
}

function publishedFile(address: string): Buffer | null {
  const root = resolve(folder() ?? '');
  const file = resolve(root, `.${decodeURIComponent(address.replace(/\?.*$/s, ''))}`);
  const inside = folder() && file.startsWith(root + sep);
  return inside && existsSync(file) && statSync(file).isFile() ? readFileSync(file) : null;
}

/** Answers requests below the update's path. */
export function serveUpdate({ url = '/' }: IncomingMessage, response: ServerResponse): void {
  try {
    const file = publishedFile(url);
    response.writeHead(file ? 200 : 404).end(file);
  } catch {
    response.writeHead(400).end();
  }
}
