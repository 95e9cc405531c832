import { packData } from './data/packData';
import { writeHomeScreen } from './homeScreen';
import { buildPictures } from './pictures/buildPictures';
import { buildSounds } from './sounds/buildSounds';

/**
 * Builds pictures, sounds, data tables and texts into `.build/assets`. Pictures and sounds that
 * didn't change come from a cache.
 */
export default async function buildAssets(): Promise<void> {
  await buildPictures();
  await buildSounds();
  await packData();
  await writeHomeScreen();
}
