import type { Store } from './Store';

/** Loses everything with the process, for tests and tools. It outlives its game servers. */
export class MemoryStore implements Store {
  private readonly records = new Map<string, Uint8Array>();

  get(key: string): Uint8Array | undefined {
    return this.records.get(key);
  }

  *scan(prefix: string): Iterable<readonly [string, Uint8Array]> {
    for (const entry of this.records) if (entry[0].startsWith(prefix)) yield entry;
  }

  async write(records: ReadonlyMap<string, Uint8Array>): Promise<void> {
    for (const [key, record] of records) this.records.set(key, record);
  }

  async close(): Promise<void> {}
}
