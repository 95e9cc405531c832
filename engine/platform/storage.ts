import { raise } from '../core/errors';

/** Where texts are kept; the browser's own storage has this form. */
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

/** Reading the property already throws where the browser forbids storage. */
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

  /** Whether what is stored now is there at the next visit: a browser may forbid it, or have no room left. */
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

  /** A full storage costs the value, not the game: the error goes to the error hook. */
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
