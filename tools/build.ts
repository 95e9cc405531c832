import { parseArgs } from 'node:util';
import { build as buildClient } from 'vite';
import buildAssets from './assets';

/** `npm run build -- --mode phone` leaves out what only helps developers. */
export default async function build(options: string[]): Promise<void> {
  const { values } = parseArgs({
    args: options,
    options: { mode: { type: 'string', default: 'production' } },
  });
  await buildAssets();
  await buildClient({ mode: values.mode, logLevel: 'warn' });
}
