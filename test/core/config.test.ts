/*
 * Checks how Config fills addresses and what it logs, how versions compare, when a screen counts
 * as having a notch, and how an answer from the server changes the configuration. Config is a
 * single shared object, so tests set the fields they depend on before looking at the result.
 */
import { beforeEach, expect, test } from 'vitest';
import { log, MemoryStore, storage } from '../../engine';
import { Config } from '../../src/Config';
import { storeRemoteConfig } from '../../src/upgrade/remoteConfig';
import { Version } from '../../src/Version';

/**
 * Emptied in place before each test, as the log handler keeps writing to this same array.
 */
const logged: string[] = [];
beforeEach(() => {
  logged.length = 0;
  log.debug = (...values) => logged.push(values.join(' '));
});

// Unknown, empty and inherited names give 0, and so does a method. '[[A]]' ends at its first
// closing bracket, which leaves one over. Values are escaped after the '?' but not at the start of
// an address. Half an emoji becomes U+FFFD, where encodeURIComponent alone would throw.
test.each([
  ['a=[SDKAppID]', undefined, 'a=0'],
  ['a=[SDKAppID]', { SDKAppID: 'x' }, 'a=x'],
  ['v=[LVersion]&cl=[ChannelInt]', undefined, 'v=0.0.3.6&cl=10007'],
  ['[Step] [Nothing] [] [[A]]', { Step: 3 }, '3 0 0 0]'],
  ['?n=[RoleName]', undefined, '?n=a%26b%23%20c'],
  ['[Step]a.html?u=[Step]', { Step: 'http://b/' }, 'http://b/a.html?u=http%3A%2F%2Fb%2F'],
  ['[mixUrl][toString]', undefined, '00'],
  ['?u=[UserName]', { UserName: 'cut \ud83d' }, '?u=cut%20%EF%BF%BD'],
])('fills %s', (template, args, expected) => {
  Config.Channel = '10007';
  Config.LVersion = new Version('0.0.3.6');
  Config.RoleName = 'a&b# c';
  expect(Config.mixUrl(template, args)).toBe(expected);
});

test('the step counter can tell players apart, but not log in as them', () => {
  Object.assign(Config, { Ticket: 'ticket-1', RoleID: '10001', DeviceID: 'd7', Channel: '10007' });
  Config.AFURL = 'http://count/?t=[Ticket]&r=[RoleID]&d=[DeviceID]&c=[Channel]&s=[Step]';
  expect(Config.stepURL(203)).toBe('http://count/?t=0&r=10001&d=d7&c=10007&s=203');
});

test('no secret is logged', () => {
  Object.assign(Config, { Ticket: 'ticket-1', Channel: '10007' });
  // The result must keep the ticket; only the logged copy has it masked.
  expect(Config.mixUrl('t=[Ticket]&c=[Channel]')).toBe('t=ticket-1&c=10007');
  expect(logged.join()).toContain('t=***&c=10007');
});

test.each([
  ['1.2', '1.2.0.0', 0, false],
  ['1.x.3', '1.0.3.0', 0, false],
  ['1.10.0.0', '1.9.0.0', 1, false],
  ['1.2.3.4', '1.2.3.5', -1, false],
  ['1.2.9.9', '1.3.0.0', -1, true],
  ['2.0', '1.9', 1, false],
  ['', '0.0.0.0', 0, false],
])('version %s against %s', (left, right, order, reSetup) => {
  const a = new Version(left);
  const b = new Version(right);
  expect([a.lessThan(b), a.equal(b), a.lessEqual(b)]).toEqual([order < 0, order === 0, order <= 0]);
  expect(a.isReSetup(b)).toBe(reSetup);
});

// A height of exactly twice the width is still without a notch; 1560 / 720, about 2.17, has one.
test.each([
  [720, 1440, false],
  [720, 1560, true],
])('a screen of %d × %d has a notch: %s', (width, height, expected) => {
  Config.init({ width, height });
  expect(Config.hasFringe).toBe(expected);
});

/**
 * What Config must hold after an answer with nothing but the server address.
 */
const least = { RVersion: new Version(), IsAD: false, PureAD: false, Shares: undefined };

// Numbers may also arrive as text. Type 1 compares the version with the stored 3, type 0 the
// address with the stored 'a'. A type of null means no notice and must not pass for 0, which
// Number(null) would give.
test.each([
  ['the minimum answer', {}, { ...least, newNotice: false }],
  ['videos', { is_ad: 1 }, { IsAD: true, PureAD: false }],
  ['only videos', { is_ad: '2' }, { IsAD: true, PureAD: true }],
  ['the known text', { inner_notice_type: 1, inner_notice_ver: 3 }, { newNotice: false }],
  ['a new text', { inner_notice_type: '1', inner_notice_ver: '4' }, { newNotice: true }],
  ['the known page', { inner_notice_type: 0, inner_notice_url: 'a' }, { newNotice: false }],
  ['a new page', { inner_notice_type: '0', inner_notice_url: 'b' }, { newNotice: true }],
  ['no notice', { inner_notice_type: null, inner_notice_url: 'b' }, { newNotice: false }],
])('remote configuration: %s', (_what, data, expected) => {
  storage.use(new MemoryStore());
  storage.set('INNER_NOTICE_VER', '3');
  storage.set('INNER_NOTICE_URL', 'a');
  Config.newNotice = false;
  storeRemoteConfig({ server_url: 'x', ...data });
  expect(Config).toMatchObject(expected);
  // It is new only once.
  Config.newNotice = false;
  // The first call must have stored the version or address it saw, or the same answer would set
  // the flag again.
  storeRemoteConfig({ server_url: 'x', ...data });
  expect(Config.newNotice).toBe(false);
});
