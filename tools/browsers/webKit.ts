/*
 * Starts WebKit's driver program on a free port and talks to it by HTTP. `call` makes every
 * request and turns a refusal into an error; it serves for waiting until the driver answers, for
 * opening the session and for all commands after that.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { setTimeout } from 'node:timers/promises';
import type { Command, Driver } from './Driver';

interface Session {
  readonly sessionId: string;
  readonly capabilities: { readonly browserVersion: string };
}

async function freePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  // Frees the port again, so that the driver can listen on it.
  server.close();
  return port;
}

/** The engine of iPhone browsers, here in the small browser that comes with it. */
export async function openWebKit(display: string): Promise<Driver> {
  const port = await freePort();
  const env = { ...process.env, DISPLAY: display };
  const driver = spawn('WebKitWebDriver', [`--port=${port}`], { env, stdio: 'ignore' });
  const call = async (method: string, path: string, values?: object): Promise<unknown> => {
    const body = values && JSON.stringify(values);
    const answer = await fetch(`http://127.0.0.1:${port}/${path}`, {
      method,
      ...(body && { body }),
    });
    const { value } = (await answer.json()) as { value: { message?: string } };
    // The reason for a failure is in `value` too, so the answer is parsed before its status is
    // checked.
    if (!answer.ok) throw new Error(`WebKit can't do '${path}': ${value.message}`);
    return value;
  };
  // Requests are refused until the driver listens, which counts as not ready. If the driver exits,
  // the loop ends and the request for a session fails instead.
  while (driver.exitCode === null && !(await call('GET', 'status').catch(() => null))) {
    await setTimeout(100);
  }
  const { sessionId, capabilities } = (await call('POST', 'session', {
    capabilities: {},
  })) as Session;
  return {
    version: capabilities.browserVersion,
    // `fetch` allows no body with GET, so a screenshot must be sent without values.
    send: (command: Command, values?: object) =>
      call(command === 'screenshot' ? 'GET' : 'POST', `session/${sessionId}/${command}`, values),
    async close() {
      await call('DELETE', `session/${sessionId}`);
      driver.kill();
    },
  };
}
