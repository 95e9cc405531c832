/** Where records are kept across restarts: bytes by key. */
export interface Store {
  get(key: string): Uint8Array | undefined;
  /** All records whose key begins with the prefix. */
  scan(prefix: string): Iterable<readonly [key: string, record: Uint8Array]>;
  /** Writes all or none. Once this is done, they outlive the process. */
  write(records: ReadonlyMap<string, Uint8Array>): Promise<void>;
  close(): Promise<void>;
}
