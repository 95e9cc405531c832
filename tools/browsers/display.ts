import { spawn } from 'node:child_process';
import { once } from 'node:events';

export interface Display {
  readonly name: string;
  close(): void;
}

/** A virtual screen, on which browsers draw as on a real one. */
export async function openDisplay(): Promise<Display> {
  const options = ['-displayfd', '1', '-screen', '0', '800x1000x24', '-nolisten', 'tcp'];
  const server = spawn('Xvfb', options, { stdio: ['ignore', 'pipe', 'ignore'] });
  const [number] = await once(server.stdout, 'data');
  return { name: `:${String(number).trim()}`, close: () => server.kill() };
}
