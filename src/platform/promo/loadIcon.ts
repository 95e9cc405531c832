import { Frame, Texture } from '../../../engine';
import { resLoader } from '../../core/resLoader';

/** Larger icons are never needed, and an arbitrary size might not fit into graphics memory. */
const LARGEST = 1024;

/** Loads a picture from a web address; null if it isn't usable as an icon. */
export function loadIcon(address: string, done: (frame: Frame | null) => void): void {
  resLoader.loadRes(address, (_error, asset) => {
    const fits = asset instanceof Texture && Math.max(asset.width, asset.height) <= LARGEST;
    done(fits ? Frame.of(asset) : null);
  });
}
