import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { preview } from 'vite';
import { gameServer } from '../../tools/gameServer';
import { localPlayers } from '../../tools/serve';

// Like `npm start`, but with a page of its own in place of the built one.
const root = mkdtempSync(join(tmpdir(), 'page-'));
writeFileSync(join(root, 'index.html'), 'The page');
writeFileSync(join(root, 'large.bin'), Buffer.alloc(4 * 1024 * 1024));
const server = await preview({
  root,
  configFile: false,
  appType: 'mpa',
  logLevel: 'silent',
  build: { outDir: '.' },
  plugins: [gameServer(localPlayers())],
  preview: { host: '127.0.0.1', port: 0 },
});
console.log(`Ready at ${new URL(server.resolvedUrls?.local[0] ?? '').host}`);
