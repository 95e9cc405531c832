import { raise } from '../core/errors';

/** A store for texts; the browser's own storage has this shape. */
export interface TextStore {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
}

export class MemoryStore implements TextStore {
  readonly items = new Map<string, string>();

  getItem(key: string): string | null {
    return this.items.get(key) ?? null;
  }

  setItem(key: string, value: string): void {
    this.items.set(key, value);
  }

  removeItem(key: string): void {
    this.items.delete(key);
  }
}

/** Where the browser blocks storage, even reading the property throws. */
function browserStore(): TextStore | null {
  try {
    return typeof window === 'undefined' ? null : window.localStorage;
  } catch {
    return null;
  }
}

/** Texts that outlive the program. */
class Storage {
  private store: TextStore;
  private isForgotten = false;

  constructor() {
    const store = browserStore();
    this.store = store ?? new MemoryStore();
    this.isForgotten = !store;
  }

  use(store: TextStore): void {
    this.store = store;
    this.isForgotten = false;
  }

  /**
   * Whether what is stored now will still be there next time: a browser may block storage, or it
   * may be full.
   */
  get keeps(): boolean {
    if (this.isForgotten) return false;
    try {
      this.store.setItem('probe', 'x');
      this.store.removeItem('probe');
      return true;
    } catch {
      return false;
    }
  }

  get(key: string): string | null {
    return this.store.getItem(key);
  }

  /** If the storage is full, the value is lost but the game goes on: the error goes to the error hook. */
  set(key: string, value: string): void {
    try {
      this.store.setItem(key, value);
    } catch (error) {
      raise(new Error(`'${key}' can't be stored`, { cause: error }));
    }
  }

  remove(key: string): void {
    this.store.removeItem(key);
  }
}

export const storage = new Storage();
