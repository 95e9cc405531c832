import { mkdirSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { announce, readSettings, serveBuild } from '../../tools/serve';

// Like `npm start`, but with a page of its own next to the players instead of the built one.
const { players, trial } = readSettings();
const root = resolve(process.env.STORE ?? '', '../page');
mkdirSync(root, { recursive: true });
writeFileSync(join(root, 'index.html'), 'The page');
writeFileSync(join(root, 'large.bin'), Buffer.alloc(4 * 1024 * 1024));
announce(await serveBuild(0, players, trial, root));
process.stdin
  .on('data', (text) => {
    throw new Error(`Asked for: ${text}`);
  })
  // Ends with the process that started it, even if that was killed.
  .on('end', () => process.exit());
