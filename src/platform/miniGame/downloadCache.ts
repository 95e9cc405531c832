import { log } from '../../../engine';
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

/** Whatever goes wrong here, the player can play. */
function attempt(work: () => void): void {
  try {
    work();
  } catch (error) {
    log.error('The downloads could not be cleared', error);
  }
}

/** The game's downloads on platforms that keep them. The start-up service tells by a number when they are out of date. */
export const downloadCache = {
  forgetSettings: () => attempt(() => cache().clearFile?.(SETTINGS)),

  /** Throws them away. The record of it is to be kept in a file. */
  clear(keep: (record: string) => void): void {
    attempt(() => {
      cache().clearOldFiles?.();
      keep(JSON.stringify({ cache_flag: Config.CacheCode }));
    });
  },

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
