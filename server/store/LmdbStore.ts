import { open, type RootDatabase } from 'lmdb';
import type { Store } from './Store';

/** Sorts after everything that a key can contain. */
const END = '\uffff';

/** Keeps records in a folder, which belongs to one process at a time. */
export class LmdbStore implements Store {
  private readonly database: RootDatabase<Buffer, string>;

  constructor(folder: string) {
    // Batches come with promises that nobody handles: on a full disk, they would end the server.
    this.database = open({
      path: folder,
      noSubdir: false,
      encoding: 'binary',
      eventTurnBatching: false,
    });
  }

  /** The id of another process that has the folder open. */
  get rival(): number | undefined {
    // Every process that has read is listed, including this one, and dead ones until they are
    // checked.
    this.get('any');
    this.database.readerCheck();
    const lines = this.database.readerList().split('\n').slice(1);
    return lines
      .map((line) => Number.parseInt(line, 10))
      .find((id) => id > 0 && id !== process.pid);
  }

  get(key: string): Buffer | undefined {
    return this.database.get(key);
  }

  *scan(prefix: string): Iterable<readonly [string, Buffer]> {
    for (const { key, value } of this.database.getRange({ start: prefix, end: prefix + END })) {
      yield [key, value];
    }
  }

  async write(records: ReadonlyMap<string, Uint8Array>): Promise<void> {
    try {
      await this.database.transaction(() => {
        for (const [key, record] of records) this.database.put(key, Buffer.from(record));
      });
    } catch (error) {
      // This promise is rejected as well, and nobody else handles it.
      (error as { commitError?: Promise<never> }).commitError?.catch(() => {});
      throw error;
    }
  }

  close(): Promise<void> {
    return this.database.close();
  }
}
