import { mkdirSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { preview } from 'vite';
import { gameServer } from '../../tools/gameServer';
import { localPlayers, localTrial } from '../../tools/serve';

// Like `npm start`, but with a page of its own next to the players instead of the built one.
const root = resolve(process.env.STORE ?? '', '../page');
mkdirSync(root, { recursive: true });
writeFileSync(join(root, 'index.html'), 'The page');
writeFileSync(join(root, 'large.bin'), Buffer.alloc(4 * 1024 * 1024));
const server = await preview({
  root,
  configFile: false,
  appType: 'mpa',
  logLevel: 'silent',
  build: { outDir: '.' },
  plugins: [gameServer(localPlayers(), localTrial)],
  preview: { host: '127.0.0.1', port: 0 },
});
console.log(`Ready at ${new URL(server.resolvedUrls?.local[0] ?? '').host}`);
// Ends with the process that started it, even if that was killed.
process.stdin.resume().on('end', () => process.exit());
