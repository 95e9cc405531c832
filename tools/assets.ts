import { packData } from './data/packData';
import { writeHomeScreen } from './homeScreen';
import { buildPictures } from './pictures/buildPictures';
import { buildSounds } from './sounds/buildSounds';

/**
 * Builds pictures, sounds, data tables and texts into `.build/assets`. Unchanged pictures and
 * sounds come from a cache.
 */
export default async function buildAssets(): Promise<void> {
  await Promise.all([buildPictures(), buildSounds()]);
  await packData();
  await writeHomeScreen();
}
