import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync, mkdirSync, readdirSync, renameSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { LmdbStore } from './LmdbStore';

/**
 * Reads every record of a folder and tests whether more can be written, since the lists of free
 * pages may be damaged, too. It runs in a process of its own, because reading damaged pages can
 * crash it.
 */
const CHECK = `
  import { deserialize } from 'node:v8';
  import { ABORT, open } from 'lmdb';
  const database = open({ path: process.argv[1], noSubdir: false, encoding: 'binary' });
  let left = database.getStats().entryCount;
  for (const { value } of database.getRange()) {
    deserialize(value);
    left--;
  }
  if (left !== 0) process.exit(1);
  database.transactionSync(() => {
    database.putSync('trial', Buffer.alloc(100_000));
    return ABORT;
  });
`;

/** How damaged pages end a process. Other signals say nothing about the folder. */
const DAMAGE: readonly (string | null)[] = [null, 'SIGBUS', 'SIGSEGV', 'SIGABRT'];

function isReadable(folder: string): boolean {
  const options = ['--input-type=module', '--eval', CHECK, folder];
  const cwd = fileURLToPath(new URL('.', import.meta.url));
  const { status, signal, error } = spawnSync(process.execPath, options, { cwd, stdio: 'ignore' });
  if (error) throw error;
  if (!DAMAGE.includes(signal)) throw new Error(`The check of ${folder} was ended by ${signal}`);
  return status === 0;
}

/** A folder without write access isn't damaged: it belongs to someone else, or its disk is read-only. */
function refuseForeign(folder: string): void {
  const { R_OK, W_OK } = constants;
  try {
    accessSync(folder, R_OK | W_OK);
    for (const file of readdirSync(folder)) accessSync(join(folder, file), R_OK | W_OK);
  } catch (error) {
    throw new Error(`The players in ${folder} may not be changed. ${error}`);
  }
}

/** Opens a folder's store, or an empty one. Unreadable data are moved aside. */
export function openStore(place: string): LmdbStore {
  const folder = resolve(place);
  if (existsSync(folder)) refuseForeign(folder);
  if (existsSync(folder) && !isReadable(folder)) {
    const aside = `${folder}-unreadable-${new Date().toISOString().replaceAll(':', '-')}`;
    renameSync(folder, aside);
    console.error(
      `The players in ${folder} can't be read. They are now in ${aside}, and the server starts with none.`,
    );
  }
  mkdirSync(folder, { recursive: true });
  const store = new LmdbStore(folder);
  if (store.rival === undefined) return store;
  throw new Error(
    `Process ${store.rival} is using the players in ${folder}. Stop it, or set STORE to another folder.`,
  );
}
