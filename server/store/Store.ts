/** Where records stay when the server ends: bytes by key. */
export interface Store {
  get(key: string): Uint8Array | undefined;
  /** All records whose key begins so. */
  scan(prefix: string): Iterable<readonly [key: string, record: Uint8Array]>;
  /** All of them or none. Once it is done, they outlive the process. */
  write(records: ReadonlyMap<string, Uint8Array>): Promise<void>;
  close(): Promise<void>;
}
