import { Config } from '../../Config';

const THIS_MACHINE = /^(localhost|127(\.\d+){3}|\[::1\])$/i;

/**
 * Login tickets are sent over these connections, so only the local machine may be reached without
 * encryption.
 */
export function socketAddress(host: string, port: number, path?: string): string {
  const scheme = THIS_MACHINE.test(host) ? 'ws' : Config.SocketScheme;
  const address = `${scheme}://${host}:${port}`;
  return path === undefined ? address : `${address}/${path}`;
}
