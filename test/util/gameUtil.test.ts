/*
 * Checks the queue of delayed calls, the preloading of views, the choice of language and the
 * formatting of texts, numbers and times. gameUtil is one shared object, so its queue is emptied
 * and the error log replaced before each test, while other state such as the language has to be
 * set by the test that depends on it. The queue moves when stepLateUpdate is called, independently
 * of the manual clock, so tests drive the two separately.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { log, Node, platform, resources, storage } from '../../engine';
import { useFakeAssets, useManualTime } from '../../engine/testing';
import { UIID } from '../../src/ui/UIID';
import { BreakPreLoadType, gameUtil } from '../../src/util/gameUtil';
import { ServerTime } from '../../src/util/ServerTime';
import { formatDate } from '../../src/util/text/time';
import { installData } from '../data/installData';

const time = useManualTime();
log.debug = () => {};

beforeEach(() => {
  // A new spy per test keeps the counts of errors apart.
  log.error = vi.fn();
  gameUtil.clearAllLaterCallBack();
});

describe('queued callbacks', () => {
  const ran: unknown[] = [];
  const run = (value: unknown) => ran.push(value);
  const step = (times: number) => {
    for (let i = 0; i < times; i++) gameUtil.stepLateUpdate();
    // splice empties the list while returning it, so each check sees just the calls made since the
    // last one.
    return ran.splice(0);
  };

  test('one per frame, lower priorities first, equal ones in order', () => {
    for (const [priority, name] of [
      [20, 'd'],
      [0, 'b'],
      [1000, 'e'],
      [0, 'c'],
      [-5, 'a'],
    ] as const) {
      gameUtil.addPriorityLaterCallback(priority, run, null, name);
    }
    // Two steps run two calls: 'a' with -5, then 'b', which was added before 'c' with the same
    // priority.
    expect(step(2)).toEqual(['a', 'b']);
    gameUtil.addLaterCallback(run, null, 'late');
    // Without a priority, 'late' falls behind 'c' with 0 and ahead of 'd' with 20. Four calls are
    // left, and the fifth step finds nothing to do.
    expect(step(5)).toEqual(['c', 'late', 'd', 'e']);
  });

  test('a destroyed target is skipped, and a failing call stops nothing', () => {
    const gone = new Node('gone');
    gameUtil.addLaterCallback(run, gone, 1);
    gameUtil.addLaterCallback(() => {
      throw new Error('oops');
    });
    gameUtil.addLaterCallback(
      function (this: { name: string }) {
        // The target becomes this, so an ordinary function is needed here. A plain object can't be
        // destroyed and must not be mistaken for something that was.
        run(this.name);
      },
      { name: 'plain object' },
    );
    // The node is destroyed after its call was queued, so its state has to be checked when the
    // call is due.
    gone.destroy();
    time.frames(1);
    expect(step(3)).toEqual(['plain object']);
    expect(log.error).toHaveBeenCalledOnce();
  });

  test('spare records are released two minutes after the queue has emptied', () => {
    gameUtil.addLaterCallback(run, null, 1);
    // The first step runs the call, the second finds the queue empty.
    step(2);
    // 119,900 ms is just short of the 120,000, so the spare record is still there. The 200 ms
    // below go past the limit.
    time.step(119900);
    step(1);
    expect(gameUtil._poolLaterCallbacks).not.toEqual([]);
    time.step(200);
    step(1);
    expect(gameUtil._poolLaterCallbacks).toEqual([]);
  });

  test('views are preloaded one by one, only while nothing else is going on', () => {
    const assets = useFakeAssets();
    for (const path of ['mail', 'extra', 'rank']) assets.add('text', path, path);
    gameUtil.initUIConf({
      [UIID.UIEmail]: { prefab: 'mail', preloadRes: ['extra'] },
      [UIID.UIRank]: { prefab: 'rank' },
    });
    gameUtil.setIsLoading(true);
    // UILang has no entry in the configuration and UIEmail comes twice. Neither may lead to an
    // extra request.
    for (const id of [UIID.UIEmail, UIID.UILang, UIID.UIRank, UIID.UIEmail] as const) {
      gameUtil.preLoadUIAssets(id);
    }
    step(3);
    expect(assets.asked).toEqual([]);
    // The two kinds of loading are tracked separately. Ending the plain one leaves INIT active, so
    // preloading stays blocked until both have ended.
    gameUtil.setIsLoading(true, BreakPreLoadType.INIT);
    gameUtil.setIsLoading(false);
    step(3);
    expect(assets.asked).toEqual([]);
    gameUtil.setIsLoading(false, BreakPreLoadType.INIT);
    step(3);
    // Three steps have passed, but 'rank' has to wait until everything for the first view has
    // arrived.
    expect(assets.asked).toEqual(['mail', 'extra']);
    // The session ends while these load. Their arrival must not affect the next session's list.
    gameUtil.clearAllLaterCallBack();
    gameUtil.preLoadUIAssets(UIID.UIRank);
    time.step(20);
    step(1);
    expect(assets.asked).toEqual(['mail', 'extra', 'rank']);
  });
});

describe('languages', () => {
  test.each([
    // stored, device code, device language, file
    [null, 'zh-cn', 'zh', 'ch'],
    [null, 'zh-tw', 'zh', 'ch'],
    [null, 'en-us', 'en', 'en'],
    [null, 'en', 'en', 'en'],
    [null, 'fr-fr', 'fr', 'en'],
    ['en', 'zh-cn', 'zh', 'en'],
    ['ch', 'en-us', 'en', 'ch'],
    ['zh_cn', 'en-us', 'en', 'ch'],
    ['../secret', 'en-us', 'en', 'ch'],
  ])('%s is saved on a device with %s', (stored, code, language, file) => {
    installData();
    // A known start, because the language carries over from one row to the next.
    gameUtil.LANGUAGE = 'ch';
    if (stored) storage.set('lang', stored);
    else storage.remove('lang');
    Object.assign(platform, { languageCode: code, language });
    const done = vi.fn();
    gameUtil.initI18n('en', done);
    expect(done).toHaveBeenCalledOnce();
    // The choice is also written back. A stored 'en' or 'ch' wins over the device. Without one, a
    // device set to zh gets 'ch' and others get 'en'. An unknown value such as 'zh_cn' is replaced
    // by 'ch', even on an English device, and so can't end up in a path.
    expect([gameUtil.LANGUAGE, storage.get('lang')]).toEqual([file, file]);
    expect(gameUtil.getI18nString('ui_confirm')).toBe(file === 'en' ? 'OK' : '确定');
  });

  test('without a table, the most important texts are available', () => {
    const assets = useFakeAssets();
    resources.install([{ kind: 'json', path: 'data/lang/xx', load: () => '{}' }]);
    assets.failures['data/lang/xx'] = 'gone';
    // Texts left by an earlier test would hide whether the built-in ones are used.
    gameUtil.i18n = null;
    const done = vi.fn();
    gameUtil.setI18n('xx', done);
    time.step(1);
    expect(done).toHaveBeenCalledOnce();
    expect(gameUtil.getI18nString('ui_webSocketConnectFail')).toContain('网络');
    // A key outside the built-in texts gives an empty string while no table is loaded.
    expect(gameUtil.getI18nString('ui_mail_gain')).toBe('');
  });

  test('texts are filled in a single pass and only found under their own keys', () => {
    installData();
    gameUtil.setI18n('en');
    // The text is '%s/%s'. The inserted value contains a placeholder of its own and '$&', which a
    // replacement string would expand. Both must come out unchanged.
    expect(gameUtil.getI18nString('ui_plant_up_progress', '%s$&', 5)).toBe('%s$&/5');
    expect(gameUtil.getI18nString('ui_plant_up_progress', 12_500, 1600)).toBe('12,500/1,600');
    expect(gameUtil.getI18nString('ui_plant_up_progress')).toBe('%s/%s');
    expect(gameUtil.getI18nString(1000)).toBe(gameUtil.getI18nString('1000'));
    expect(gameUtil.getI18nString(1009)).toBe('');
    // Every plain object inherits 'constructor', so a lookup without a check for own keys would
    // return a function.
    expect(gameUtil.getI18nString('constructor')).toBeUndefined();
    expect(gameUtil.getI18nConfigString('plant_name2')).toBe('Bouncy Daisy');
    expect(gameUtil.getI18nConfigString('nothing')).toBeUndefined();
  });

  // A condition with several values fills several placeholders: [3, 10101] gives 3 for %[0] and a
  // name for %[1]. In the last row 125000 becomes 12.5%, and %[2] stays as written because nothing
  // supplies it.
  test.each([
    ['%[1] %[0]', [['item_lev', [3, 10101]]], 'Bouncy Daisy 3'],
    ['%[0]', [['battle_start_with_items', [2, [10101, 2]]]], '2'],
    ['%[1]', [['battle_start_with_items', [2, [10101, 2]]]], 'Bouncy Daisy, Gold'],
    ['%[0]', [['unlock_evo', 4]], 'Legendary'],
    ['%[0]', [['tier', 7]], 'Clover II'],
    ['%[0]: %[1]', [['bid_type', [7, 2]]], '7: Rare'],
    [
      '%[0], %[1], %[2]',
      [
        [16, 125000],
        ['score', 300],
      ],
      '12.5%, 300, %[2]',
    ],
  ] as const)('task %s', (pattern, conditions, text) => {
    installData();
    gameUtil.setI18n('en');
    expect(gameUtil.taskFormat(pattern, conditions)).toBe(text);
  });
});

test('numbers, widths and names in texts', () => {
  // %02d pads to two digits but does not shorten 123. Fractions are cut off, so 7.9 gives 7.
  expect(gameUtil.numberFormat('%02d:%02d:%2d', 5, 123, 7.9)).toBe('05:123:7');
  expect(gameUtil.numberFormat('%02d', 7.9)).toBe('07');
  expect([0, 999, 1000, 1236567, -100000].map(gameUtil.grouped)).toEqual([
    ...['0', '999', '1,000', '1,236,567', '-100,000'],
  ]);
  // Digits are cut, not rounded, so 2.999 gives 2.99. 0.29 is a trap, because 0.29 * 100 is
  // slightly less than 29 in floating point and simple cutting would give 0.28.
  expect([0.29, 1.005, 2.999].map((value) => gameUtil.toDecimal(value))).toEqual([0.29, 1, 2.99]);
  // Later objects win, so b is 'x', and a name found in none of them becomes 0.
  expect(gameUtil.mix('[a]-[b]-[c]', { a: 1, b: 0 }, { b: 'x' })).toBe('1-x-0');
  expect(gameUtil.getStr('植'.repeat(20), 12)).toBe('植'.repeat(6));
  // A wide character counts as 2, and the one that reaches or passes the limit is still included:
  // a is 1, the next makes 3, which ends it for a limit of 2. Emoji also count as 2 and are not
  // cut in half.
  expect(gameUtil.getStr('a植植', 2)).toBe('a植');
  expect(gameUtil.getStr('a😀😀', 4)).toBe('a😀😀');
  expect(gameUtil.getStr('a😀😀', 3)).toBe('a😀');
  expect(gameUtil.strLength('a植')).toBe(3);
});

// Without a pattern the hours are not split into days: 100,000 s are 27 h 46 min 40 s. With days
// they are one day and 3 h. A doubled letter pads to two digits, and negative times count as 0.
test.each([
  [100000, undefined, '27:46:40'],
  [100000, '%dd:%hh', '01:03'],
  [100000, '%d days %hh h', '1 days 03 h'],
  [-5, undefined, '00:00:00'],
  [65, '%m min %ss sec', '1 min 05 sec'],
])('%d seconds as %s', (seconds, pattern, text) => {
  expect(gameUtil.timeFormat(seconds, pattern)).toBe(text);
});

test("dates, and the server's clock", () => {
  // Months count from 0 in JavaScript, so 2 is March.
  const date = new Date(2024, 2, 5, 17, 8, 9, 70);
  expect(formatDate(date, 'yyyy-MM-dd hh:mm:ss')).toBe('2024-03-05 17:08:09');
  expect(formatDate(date, 'yy M d q S')).toBe('24 3 5 1 70');
  ServerTime.init(1700000000, 8);
  // The server's time advances with the local clock: 2,500 ms add 2.5 s, and nowInt drops the
  // half.
  time.step(2500);
  expect(ServerTime.now).toBeCloseTo(1700000002.5, 1);
  expect(ServerTime.nowInt).toBe(1700000002);
  expect(gameUtil.getCountdown(3725)).toBe('01:02:05');
});
