/*
 * Checks login, logout, leaving and payment through ChannelSDKClr on a simulated phone. startPhone
 * supplies the modules together with fakes: answer plays the SDK's replies, calls returns the
 * native calls since its last use, and listen does the same for one event. Many tests therefore
 * use calls once just to drop the calls of the start. Orders go either to the SDK or, if there is
 * none, to the order service over HTTP.
 */
import { expect, test } from 'vitest';
import { UIID } from '../../../src/ui/UIID';
import { startPhone } from './startPhone';

const login = { suc: true, sdkUserID: 'player-77', userName: 'Somebody', token: 'secret-token' };

test('a login waits until the SDK has started, and no secret is logged', async () => {
  const { ChannelSDKClr, Config, answer, calls, logged, time, native } = await startPhone();
  const accounts: string[] = [];
  // Replaced by a recorder, so the test ends where the account is handed over and needs no server.
  ChannelSDKClr.loginAccount = (account) => accounts.push(account);
  ChannelSDKClr.login();
  // The login was requested, but only the start of the SDK has gone out. The login is kept until
  // Sdk_ON_RESULT arrives.
  expect(calls()).toEqual(['Sdk_Init']);

  native.results.getPhoneType = 'Phone 5';
  answer('Sdk_ON_RESULT');
  expect(calls()).toContain('Sdk_Login');
  expect(Config.Model).toBe('Phone 5');

  answer('Sdk_ON_AUTH_RESULT', { ...login, suc: false, msg: 'expired' });
  // Both flags have to be cleared after a refusal, or the next attempt would be taken for one
  // already running or done.
  expect([accounts, ChannelSDKClr.logged, ChannelSDKClr.logging]).toEqual([[], false, false]);
  // Data may be a string within a string.
  answer('Sdk_ON_AUTH_RESULT', JSON.stringify(login));
  expect([accounts, ChannelSDKClr.logged]).toEqual([['player-77'], true]);
  expect(Config).toMatchObject({ Token: 'secret-token', SDKCID: '' });

  const { engineEvents } = await import('../../../engine');
  // Broken JSON that contains a token, and values that aren't objects. They must neither throw nor
  // appear in the log.
  for (const text of [`{"token":"secret-token"`, 'null', '5']) {
    engineEvents.emit('RECEIVE_SDK_JSON', text);
  }
  time.step(1);
  // The reason for a refusal may be logged; token, account and name may not.
  expect(logged.join('\n')).toContain('expired');
  expect(logged.join('\n')).not.toMatch(/secret-token|player-77|Somebody/);
});

test('without an SDK, the player types an account name', async () => {
  const { ChannelSDKClr, open } = await startPhone({ os: 'Linux', HasSDK: false });
  ChannelSDKClr.login();
  expect(open.mock.calls.map(([id]) => id)).toEqual([UIID.UILoginTouch, UIID.UILoginSDK]);
});

test('a logout restarts the game; if it is refused, the player is told why', async () => {
  const { answer, host, listen } = await startPhone();
  const heard = listen('MESSAGE_TIP');
  answer('Sdk_ON_LOGOUT', { suc: false, msg: 'Not now' });
  // A refusal shows the SDK's own reason and restarts nothing.
  expect([heard(), host.restarts]).toEqual([[['MESSAGE_TIP', 'Not now']], 0]);
  answer('Sdk_ON_LOGOUT', { suc: true });
  expect(host.restarts).toBe(1);
});

// Android leaves the question to the SDK, while iOS opens the game's own window. In neither case
// has the game ended yet.
test.each([
  ['Android', ['Sdk_Exit'], 0],
  ['iOS', [], 1],
])('on %s, leaving starts with %j', async (os, expected, questions) => {
  const { ChannelSDKClr, calls, open, host } = await startPhone({ os });
  calls();
  ChannelSDKClr.sdkExit();
  expect([calls(), open.mock.calls.length, host.ended]).toEqual([expected, questions, false]);
});

test('leaving is reported to the SDK once the player confirms', async () => {
  const { answer, calls, open, host } = await startPhone();
  answer('Sdk_EXIT_GAME');
  calls();
  // The second argument of the opened window holds its text and the function behind the confirm
  // button.
  const args = open.mock.calls[0]?.[1] as unknown as { confirmCallback(): void; desc: string };
  expect(args.desc).toBe('Quit game?');
  expect(host.ended).toBe(false);
  args.confirmCallback();
  // The report is made before the game ends, as nothing could be sent afterwards.
  expect(calls()).toEqual([expect.stringMatching(/^Sdk_SubmitExtraData .*"dataType":"5"/)]);
  expect(host.ended).toBe(true);
});

// The price is sent in hundredths as a whole number. It has to be rounded: 19.99 * 100 gives
// 1998.9999999999998 in floating point.
test.each([
  [6, '600'],
  [0.1, '10'],
  [19.99, '1999'],
])('%d yuan are sent as %s', async (price, expected) => {
  const { ChannelSDKClr, Config, native, logged } = await startPhone();
  // This RoleID is 2^53 + 1, which a number can't hold exactly, so it has to stay text all the way
  // into the order.
  Object.assign(Config, { Account: 'account-1', RoleID: '9007199254740993', RoleLev: 7 });
  ChannelSDKClr.pay(12, 'Gems', 'A bag of gems', price);
  const { method, arguments: args } = native.calls.at(-1) ?? { arguments: [] };
  const order = JSON.parse(String(args[0]));
  expect(method).toBe('Sdk_Pay');
  expect(order).toMatchObject({ productId: '12', price: expected, roleID: '9007199254740993' });
  // The field attach is JSON inside the order's JSON and has to be parsed separately. Its values
  // are all texts, even the level 7.
  expect(JSON.parse(order.attach)).toMatchObject({
    ...{ account: 'account-1', role_lev: '7', product_id: '12', rand_charge_id: '0' },
  });
  expect(logged.join()).not.toMatch(/account-1|9007199254740993/);
});

test('without an SDK, payments are impossible and the player is told', async () => {
  const { ChannelSDKClr, calls, listen } = await startPhone({ HasSDK: false });
  calls();
  const heard = listen('MESSAGE_CODE');
  ChannelSDKClr.pay(12, 'Gems', 'A bag of gems', 6);
  expect([calls(), heard()]).toEqual([[], [['MESSAGE_CODE', 1176]]]);
});

test('without an SDK, the order service sells; a second tap orders nothing more', async () => {
  const { ChannelSDKClr, Config, http, listen, time } = await startPhone({ HasSDK: false });
  const heard = listen('MESSAGE_CODE');
  Config.OrderURL = 'http://shop/order';
  http.delay = 800;
  // Pays once, then again after each given pause, and returns how many orders were sent and how
  // many messages were shown.
  const buy = (success: number, ...more: readonly number[]) => {
    http.reply('http://shop/order', JSON.stringify({ success }));
    ChannelSDKClr.pay('keys', 'Keys', '', 6);
    for (const ms of more) {
      time.step(ms);
      ChannelSDKClr.pay('keys', 'Keys', '', 6);
    }
    time.step(2000);
    return [http.calls.splice(0).length, heard().length];
  };
  // While the order is on its way, and when it has just arrived.
  expect([buy(1, 100, 800), buy(0, 100)]).toEqual([
    [1, 0],
    [1, 1],
  ]);
});

test('an order whose answer was lost is resent unchanged until it is answered', async () => {
  const { ChannelSDKClr, Config, http, listen, time } = await startPhone({ HasSDK: false });
  const heard = listen('MESSAGE_CODE');
  Config.OrderURL = 'http://shop/order';
  // Collects the different order numbers sent since the last call. A size of 1 means that every
  // attempt carried the same number.
  const numbers = () => {
    const orders = http.calls
      .splice(0)
      .map(({ body }) => JSON.parse(JSON.parse(body ?? '').attach));
    return new Set(orders.map(({ order_id }) => order_id));
  };
  const buy = (product: string) => {
    ChannelSDKClr.pay(product, 'Keys', '', 6);
    time.step(10_000);
    return numbers();
  };
  // No reply is set yet, so the order gets no answer; after ten seconds the player has seen one
  // message.
  const lost = buy('keys');
  expect([lost.size, heard().length]).toEqual([1, 1]);
  http.reply('http://shop/order', '{"success":1}');
  // The next tap repeats the lost number, so the service can recognise the order. Once that has
  // been answered, a further purchase gets a number of its own.
  expect(buy('keys')).toEqual(lost);
  expect(buy('keys')).not.toEqual(lost);
  expect(heard()).toEqual([]);
});
