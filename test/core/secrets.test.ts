/*
 * Plays a login and a lost connection in the whole game while recording log output, then searches
 * it for the player's ticket and account. The name is chosen to break an address if it weren't
 * encoded.
 */
import { expect, test } from 'vitest';
import { Game } from '../game/Game';

/**
 * An Error becomes '{}' in JSON, which would hide a secret in its message, so its stack is
 * searched instead.
 */
const inWords = (value: unknown) =>
  value instanceof Error ? String(value.stack) : String(JSON.stringify(value));

test('user input stays a single value in an address, and no log line reveals the player', async () => {
  const game = await Game.start();
  const { Config } = game.modules;
  const { log } = await import('../../engine');
  const { LoginModel } = await import('../../src/features/start/login/LoginModel');
  const lines: string[] = [];
  const note = (...values: unknown[]) => void lines.push(values.map(inWords).join(' '));
  Object.assign(log, { info: note, warn: note, error: note, debug: note });
  game.enter('Rose&ticket=1#', 'Rosemary');
  const addresses = game.network.web.calls.map(({ address }) => address);
  expect(addresses.join(' ')).toContain('/login?account=Rose%26ticket%3D1%23&token=0&');

  const secrets = [Config.Ticket, Config.Account, LoginModel.ticket ?? ''];
  const connections = () => game.network.sockets.connections.length;
  const before = connections();
  game.network.sockets.connections.at(-1)?.drop();
  game.until(
    'the new line',
    () => connections() > before && !game.views().includes('UIReconnection'),
  );
  game.step(1000);
  const all = lines.join('\n');
  // Proves that the login address was logged at all. Otherwise the checks below would pass on an
  // empty log.
  expect(all).toMatch(/login\?account=\*\*\*/);
  for (const secret of [...secrets, 'Rose&', 'Rose%26']) {
    expect(secret.length).toBeGreaterThan(4);
    expect(all).not.toContain(secret);
  }
});
