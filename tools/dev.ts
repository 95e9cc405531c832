import { spawn } from 'node:child_process';
import { fileURLToPath } from 'node:url';

/**
 * Serves the sources; the page reflects every change. Whatever runs in this process instead, such
 * as the game server and the recipes of pictures, restarts when it changes.
 */
export default function dev(): void {
  const tsx = fileURLToPath(import.meta.resolve('tsx/cli'));
  const options = ['watch', '--clear-screen=false', 'tools/devServer.ts'];
  const server = spawn(process.execPath, [tsx, ...options], { stdio: 'inherit' });
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.on(signal, () => server.kill(signal));
  }
}
