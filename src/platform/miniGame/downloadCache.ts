import { Config } from '../../Config';
import { runtimeAt } from './runtime';

/** What the engine's adapter keeps of the game's downloads, where the platform lets it. */
interface Cache {
  clearFile?(path: string): void;
  clearOldFiles?(): void;
}

/** Names the files of the newest version: an old copy would lead to some that are gone. */
const SETTINGS = 'pictures.json';

const cache = () => runtimeAt<Cache>('downloadCache');

/** The game's downloads on platforms that keep them. The start-up service tells by a number when they are out of date. */
export const downloadCache = {
  forgetSettings: () => cache().clearFile?.(SETTINGS),
  clearOldFiles: () => cache().clearOldFiles?.(),

  /** Is kept in a file, to be compared at the next login. */
  record: () => JSON.stringify({ cache_flag: Config.CacheCode }),

  /** Whether nothing is out of date since the record was written. */
  isCurrent(record: string): boolean {
    try {
      const flag = JSON.parse(record).cache_flag;
      return !!flag && flag === Config.CacheCode;
    } catch {
      return false;
    }
  },
};
