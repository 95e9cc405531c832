import { log } from '../../../engine';
import { Config } from '../../Config';
import { runtimeAt } from './runtime';

/** The download cache kept by the engine's adapter, on platforms that expose it. */
interface Cache {
  clearFile?(path: string): void;
  clearOldFiles?(): void;
}

/** Lists the files of the latest version: an outdated copy would refer to some that no longer exist. */
const SETTINGS = 'pictures.json';

const cache = () => runtimeAt<Cache>('downloadCache');

/** An error here mustn't keep anyone from playing. */
function attempt(work: () => void): void {
  try {
    work();
  } catch (error) {
    log.error('The downloads could not be cleared', error);
  }
}

/**
 * The game's cached downloads, on platforms that keep them. The start-up service sends a number
 * that changes when they are out of date.
 */
export const downloadCache = {
  forgetSettings: () => attempt(() => cache().clearFile?.(SETTINGS)),

  /** Deletes the cached files. `keep` must save the record to a file. */
  clear(keep: (record: string) => void): void {
    attempt(() => {
      cache().clearOldFiles?.();
      keep(JSON.stringify({ cache_flag: Config.CacheCode }));
    });
  },

  /** Whether the cache is still up to date since the record was written. */
  isCurrent(record: string): boolean {
    try {
      const flag = JSON.parse(record).cache_flag;
      return !!flag && flag === Config.CacheCode;
    } catch {
      return false;
    }
  },
};
