/*
 * Runs the resource loader, the JSON requests and the error reporter against fake assets, a fake
 * web and a clock that moves only with `time.step`. Callbacks push into arrays, so a test can tell
 * what has happened before a step from what happens after it, and in which order. New fakes are
 * set up before each test, and log lines are collected in `logged`, where tests count or search
 * them.
 */
import { beforeEach, expect, test } from 'vitest';
import { errorHook, log } from '../../engine';
import { type FakeAssets, useFakeAssets, useFakeHttp, useManualTime } from '../../engine/testing';
import { Config } from '../../src/Config';
import { HttpUtil } from '../../src/core/HttpUtil';
import { resLoader } from '../../src/core/resLoader';
import { ErrorReporter } from '../../src/util/ErrorReporter';

const time = useManualTime();
let assets: FakeAssets;
let web = useFakeHttp();
let logged: string[] = [];

beforeEach(() => {
  assets = useFakeAssets();
  web = useFakeHttp();
  logged = [];
  for (const level of ['debug', 'info', 'warn', 'error'] as const) {
    // One call makes one entry, whatever the number of values, so the length of `logged` counts
    // log calls.
    log[level] = (...values) => logged.push(values.map(String).join(' '));
  }
});

const progress = () => {};
const done = () => {};

// A single function is `done`, while two are `progress` and `done`. A string after the source is a
// type if it is a known one, such as 'json', and otherwise the key. Without a source the result is
// null and one line is logged.
test.each([
  [['a'], { source: 'a' }],
  [['a', done], { source: 'a', done }],
  [['a', 'key'], { source: 'a', useKey: 'key' }],
  [['a', 'json', done, 'key'], { source: 'a', type: 'json', done, useKey: 'key' }],
  [['a', undefined, progress, done], { source: 'a', progress, done }],
  [
    [['a', 'b'], 'frame', progress, done, 'key'],
    { source: ['a', 'b'], type: 'frame', progress, done, useKey: 'key' },
  ],
  [[progress, progress, done], null],
  [[], null],
])('sorts arguments, case %#', (args, expected) => {
  // `toEqual` ignores properties that are undefined, so the result may carry them for arguments
  // that weren't given.
  expect(resLoader._makeLoadResArgs(args)).toEqual(expected);
  expect(logged.length).toBe(expected ? 0 : 1);
});

test('a loaded asset is returned synchronously, even after a release', () => {
  assets.add('json', 'once', { a: 1 });
  const got: unknown[] = [];
  resLoader.loadRes('once', 'json', (_error, asset) => got.push(asset));
  expect(got).toEqual([]);
  time.step(1);
  resLoader.releaseRes('once');
  // No time step follows, so the second entry can only come from a callback that ran within
  // `loadRes`. The type is left out here, and the asset is still found.
  resLoader.loadRes('once', (_error, asset) => got.push(asset));
  expect(got).toEqual([{ a: 1 }, { a: 1 }]);
});

test('awaiting an asset gives the asset, or the reason why there is none', async () => {
  assets.add('json', 'awaited', { a: 1 });
  assets.add('json', 'broken', {});
  assets.failures.broken = 'status 500';
  // Both loads must start before the clock moves, because nothing else would let them finish.
  // `allSettled` also handles the rejection from the start, so it can't surface as an unhandled
  // one.
  const loads = Promise.allSettled([
    resLoader.load('awaited', 'json'),
    resLoader.load('broken', 'json'),
  ]);
  time.step(1);
  expect(await loads).toMatchObject([
    { status: 'fulfilled', value: { a: 1 } },
    { status: 'rejected', reason: { message: expect.stringContaining('broken') } },
  ]);
});

// Results keep the order of the request, not that of arrival: 'slow' comes last although 'bad' and
// the folder finish earlier. The failed entry is null, and the folder becomes an array of its
// assets.
test('a list also loads folders, reports the first error, and completes once', () => {
  for (const path of ['list/a', 'list/b', 'slow', 'bad']) assets.add('text', path, path);
  assets.delays.slow = 50;
  assets.failures.bad = 'status 500';
  const ends: unknown[] = [];
  const steps: number[] = [];
  const tell = (completed: number) => steps.push(completed);
  resLoader.loadArray(['slow', 'bad', 'list/'], 'text', tell, (error, results) =>
    ends.push(error?.message, results),
  );
  time.step(20);
  expect(ends).toEqual([]);
  // 20 + 50 = 70 is past the delay of 50, so the slow asset has arrived by now.
  time.step(50);
  expect(ends).toEqual([expect.stringContaining('bad'), [null, ['list/a', 'list/b'], 'slow']]);
  // Progress counts the three list entries, not the four files behind them, and never goes back.
  // The failed entry counts as completed too. Sorting as text is fine for numbers with one digit.
  expect([steps.at(-1), steps]).toEqual([3, [...steps].sort()]);
  // An empty list ends within the call, with null as the error and no results.
  resLoader.loadArray([], (error, results) => ends.push(error, results));
  expect(ends.slice(2)).toEqual([null, []]);
});

test('web addresses are loaded as they are', () => {
  assets.addresses['http://pictures/a.json'] = '{"b":2}';
  const got: unknown[] = [];
  resLoader.loadRes('http://pictures/a.json', 'json', (_error, asset) => got.push(asset));
  time.step(1);
  expect(got).toEqual([{ b: 2 }]);
});

const JSON_PAGE = { status: 302, body: '{"a":1}' };

test.each([
  ['a status below 400', JSON_PAGE, 'good', null],
  ['a status from 400 on', { status: 400, body: '{}' }, 'bad', 'xhr-status-not-200-400'],
  ["a page that isn't JSON", '<html>', 'bad', 'xhr-on-error'],
  ['no connection', { failure: 'error' } as const, 'bad', 'xhr-on-error'],
  ['a silent server', null, 'bad', 'xhr-on-timeout'],
])('a request ends once: %s', (_what, reply, expected, raised) => {
  const ends: string[] = [];
  // Raised errors go into the same array as the callbacks, which also checks their order: 'bad'
  // comes first, then the error.
  errorHook.handle = (error) => ends.push((error as Error).message);
  web.reply('http://service/x', reply ?? '');
  // The answer would come after 1,000,000 ms, far beyond the 60,000 ms stepped below, so the
  // request's own time limit has to end it.
  if (!reply) web.delay = 1e6;
  HttpUtil.xhrGetJson(
    'http://service/x',
    () => ends.push('good'),
    () => ends.push('bad'),
  );
  expect(ends).toEqual([]);
  time.step(60000);
  expect(ends).toEqual(raised ? [expected, raised] : [expected]);
});

test("a request that can't be sent fails without affecting the caller", () => {
  const circle: Record<string, unknown> = {};
  circle.self = circle;
  let failures = 0;
  // `JSON.stringify` throws on an object that contains itself. The failure callback must run
  // within the call, as no time is stepped before the check.
  HttpUtil.xhrPostJson('http://service/x', circle, undefined, () => failures++);
  expect([failures, logged.length]).toEqual([1, 1]);
  expect(logged[0]).toContain('xhrPostJson error');
});

test('each new error is posted once, without secrets', () => {
  web.reply('http://log/post', '');
  Config.LogURL = 'http://log/post?c=[Channel]';
  Config.Ticket = 'ticket-4711';
  Config.Account = 'account 12';
  errorHook.handle = () => {};
  ErrorReporter.register();
  // Registering twice mustn't post an error twice.
  ErrorReporter.register();
  const post = (...texts: string[]) => {
    for (const text of texts) errorHook.handle(new Error(text));
  };
  // Only a direct repetition is dropped: A, A, B, A gives A, B, A. The ResizeObserver message
  // isn't posted at all.
  post('A', 'A', 'B', 'A', 'ResizeObserver loop limit exceeded');
  // The query of an address is masked as a whole. The account contains a space, so its encoded
  // form, account%2012, must be recognised as well.
  post('no answer of https://srv/login?account=9&sign=77 ticket-4711, account%2012');
  ErrorReporter.handleError('msg', 'file', 3);
  time.step(100);
  const records = web.calls.map(({ body }) => JSON.parse(body ?? ''));
  expect(records.map(({ error_key }) => error_key)).toEqual([
    ...['A', 'B', 'A'],
    'no answer of https://srv/login?*** ***, ***',
    'msg',
  ]);
  expect(records.at(-1).error_info).toBe('msg|file|3');
  const everything = JSON.stringify(web.calls) + logged.join();
  // The service may give an empty answer.
  expect(everything).not.toContain('xhr');
  expect(everything).not.toMatch(/4711|sign=77|account(%20| )12/);
  // An error in the log service mustn't cause another report.
  web.reply('http://log/post', { status: 500, body: '' });
  post('C');
  time.step(100);
  // Five records came before and 'C' is the sixth. A report about the failed post would make it
  // seven, and could go on without end.
  expect(web.calls).toHaveLength(6);
});
