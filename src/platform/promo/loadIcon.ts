import { Frame, Texture } from '../../../engine';
import { resLoader } from '../../core/resLoader';

/** Nobody needs larger icons, and the graphics memory couldn't hold any size. */
const LARGEST = 1024;

/** Loads a picture from a web address; null if there is none that could be an icon. */
export function loadIcon(address: string, done: (frame: Frame | null) => void): void {
  resLoader.loadRes(address, (_error, asset) => {
    const fits = asset instanceof Texture && Math.max(asset.width, asset.height) <= LARGEST;
    done(fits ? Frame.of(asset) : null);
  });
}
