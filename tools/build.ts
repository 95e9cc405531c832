/*
 * Builds the assets and then the client in one mode, `production` by default, after passing the
 * mode to `refuseUnknown`; each key of `classes` is a mode as well.
 */
import { parseArgs } from 'node:util';
import { build as buildClient } from 'vite';
import buildAssets from './assets';
import { classes } from './miniGames';
import { refuseUnknown } from './misuse';

const modes = ['production', 'phone', ...Object.keys(classes)];

/** `npm run build -- --mode phone` leaves out everything that only developers need. */
export default async function build(options: string[]): Promise<void> {
  const { values } = parseArgs({
    args: options,
    options: { mode: { type: 'string', default: 'production' } },
  });
  refuseUnknown('build', [values.mode], modes);
  await buildAssets();
  await buildClient({ mode: values.mode, logLevel: 'warn' });
}
