/*
 * Renders the game's icon as a PNG and writes it next to the web manifest that refers to it by its
 * bare name, so both must stay in one folder.
 */
import { join } from 'node:path';
import sharp from 'sharp';
import { appIcon } from '../assets/pictures/guide';
import { writeWhole } from './files';
import { toSvg } from './pictures/svg';

const icon = 'icon.png';

/** Read by browsers when a player adds the game to the home screen. */
const manifest = {
  name: 'Garden Guard',
  display: 'fullscreen',
  orientation: 'portrait',
  start_url: '.',
  background_color: '#a9e6ff',
  theme_color: '#a9e6ff',
  icons: [{ src: icon, sizes: `${appIcon.width}x${appIcon.height}`, type: 'image/png' }],
};

export async function writeHomeScreen(folder = '.build/assets'): Promise<void> {
  const picture = sharp(Buffer.from(toSvg(appIcon, 1))).png({ palette: true });
  // The folder must exist already. The icon goes first, so a new manifest doesn't precede its
  // picture.
  await writeWhole(join(folder, icon), await picture.toBuffer());
  await writeWhole(join(folder, 'game.webmanifest'), JSON.stringify(manifest));
}
