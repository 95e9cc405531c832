import { spawnSync } from 'node:child_process';
import {
  accessSync,
  constants,
  mkdirSync,
  readdirSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { LmdbStore } from './LmdbStore';

/** The exit code of `CHECK` for a damaged folder. */
const DAMAGED = 3;

/**
 * Reads every record of a folder and tests whether more can be written, since the lists of free
 * pages may be damaged, too. It runs in a process of its own, because reading damaged pages can
 * crash it.
 */
const CHECK = `
  import { deserialize } from 'node:v8';
  import { ABORT, open } from 'lmdb';
  try {
    const database = open({ path: process.argv[1], noSubdir: false, encoding: 'binary' });
    let left = database.getStats().entryCount;
    for (const { value } of database.getRange()) {
      deserialize(value);
      left--;
    }
    if (left !== 0) process.exit(${DAMAGED});
    database.transactionSync(() => {
      database.putSync('trial', Buffer.alloc(100_000));
      return ABORT;
    });
  } catch (error) {
    // Positive codes are the system's own, as when no more files can be opened.
    if (error.code > 0) throw error;
    process.exit(${DAMAGED});
  }
`;

/** What the database keeps in its folder. A disk of its own also holds `lost+found`, for root only. */
const isOwnFile = (file: string) => file.endsWith('.mdb');

/** How damaged pages end a process. Other signals say nothing about the folder. */
const CRASHES: readonly (string | null)[] = ['SIGBUS', 'SIGSEGV', 'SIGABRT'];

function isReadable(folder: string): boolean {
  const options = ['--input-type=module', '--eval', CHECK, folder];
  const cwd = fileURLToPath(new URL('.', import.meta.url));
  const check = spawnSync(process.execPath, options, { cwd, encoding: 'utf8' });
  const { status, signal, error, stderr } = check;
  if (status === 0) return true;
  if (status === DAMAGED || CRASHES.includes(signal)) return false;
  throw new Error(`The players in ${folder} can't be checked. ${error ?? signal ?? stderr}`);
}

/**
 * Without permission or space to write, the database fails in the same ways as with damaged pages,
 * even if it only reads.
 */
function refuseUnwritable(folder: string): void {
  const { R_OK, W_OK } = constants;
  const trial = join(folder, 'trial');
  try {
    mkdirSync(folder, { recursive: true });
    for (const file of readdirSync(folder).filter(isOwnFile)) {
      accessSync(join(folder, file), R_OK | W_OK);
    }
    try {
      writeFileSync(trial, Buffer.alloc(100_000));
    } finally {
      rmSync(trial, { force: true });
    }
  } catch (error) {
    throw new Error(`The players in ${folder} can't be changed. ${error}`);
  }
}

/** Opens a folder's store, or an empty one. Unreadable data are moved aside. */
export function openStore(place: string): LmdbStore {
  const folder = resolve(place);
  refuseUnwritable(folder);
  if (!isReadable(folder)) {
    const aside = `${folder}-unreadable-${new Date().toISOString().replaceAll(':', '-')}`;
    renameSync(folder, aside);
    console.error(
      `The players in ${folder} can't be read. They are now in ${aside}, and the server starts with none.`,
    );
  }
  const store = new LmdbStore(folder);
  if (store.rival === undefined) return store;
  throw new Error(
    `Process ${store.rival} is using the players in ${folder}. Stop it, or set STORE to another folder.`,
  );
}
