/*
 * Plays the native side of rewarded videos by hand and checks what the client asks of it, which
 * events it emits and when a reward is claimed. `startVideos` drives the SDK module alone with
 * three units, while `startPlaces` adds `AdController`, from which messages to the game server are
 * recorded instead of sent. `startPhone` resets the modules, so a test takes anything with state
 * from its client or imports it after the start; the imports below belong to an earlier set of
 * modules. The recorders empty themselves when read, so each check sees only what has happened
 * since the last one.
 */
import { expect, test, vi } from 'vitest';
import { event } from '../../../engine';
import { Code } from '../../../server/Code';
import { UpgradeEvent } from '../../../src/core/UpgradeEvent';
import { AdType } from '../../../src/features/gains/ad/AdEnum';
import { ADEvent } from '../../../src/platform/sdk/SDKEvent';
import { UIEvent } from '../../../src/ui/UIEvent';
import { UIID } from '../../../src/ui/UIID';
import { startPhone } from './startPhone';

const { ON_LOADED, ON_LOAD_FAILDED, ON_SUCCESS } = ADEvent;

/**
 * Listening starts before `initADConfig`, so that events from the setup would be noticed, while
 * the last `calls()` discards native calls made during it. Tests therefore begin with an empty
 * list of calls.
 */
async function startVideos() {
  const client = await startPhone({ units: ['a', 'b', 'c'] });
  const heard = client.listen(ON_LOADED, ON_LOAD_FAILDED, ON_SUCCESS);
  client.ChannelSDKClr.initADConfig();
  client.time.step(1);
  client.calls();
  return { ...client, heard };
}

test('all units load silently in advance; a request then finds its video', async () => {
  const { ChannelSDKClr, answer, calls, heard, time } = await startVideos();
  // With the step of 1 in `startVideos`, this is 10,999 after `initADConfig`, when nothing has
  // been loaded yet. The next step takes the clock to 12,099, by which time all three loads have
  // been requested.
  time.step(10_998);
  expect(calls()).toEqual([]);
  time.step(1100);
  expect(calls()).toEqual(['a', 'b', 'c'].map((id) => `Sdk_LoadRewardedAd ${id}`));
  answer(ON_LOADED, { id: 'a' });
  expect(heard()).toEqual([]);
  // Place 7 has no unit of its own.
  ChannelSDKClr.loadRewardedVideoByIdx(7);
  // Only 'a' has loaded so far, and it is reported within the call itself: the clock isn't moved
  // between the request and this check.
  expect(heard()).toEqual([[ON_LOADED, { adID: 'a', type: 7 }]]);
});

test("the service's ad units take priority over the app's own, and those over the SDK's", async () => {
  const { Config, EventMgr, ChannelSDKClr, answer, time } = await startPhone();
  const first = () => ChannelSDKClr.getVideoAD(0);
  ChannelSDKClr.initADConfig();
  time.step(1);
  expect(first()).toBeUndefined();
  answer('Sdk_ON_RESULT', { config: { video: ['sdk'] } });
  expect(first()).toBe('sdk');
  // The list is in place before the event is emitted, so that a handler that reads it at once
  // finds the new units.
  Config.Videos = ['service'];
  EventMgr.emit(UpgradeEvent.REMOTE_CONFIG_INIT);
  expect(first()).toBe('service');

  // This second session starts with fresh modules, so neither 'service' nor 'sdk' is left over
  // from the first. The SDK's list arrives after the app's own is in use, and must not replace it.
  const other = await startVideos();
  other.answer('Sdk_ON_RESULT', { config: { video: ['sdk'] } });
  expect(other.ChannelSDKClr.getVideoAD(0)).toBe('a');
});

test('a request upgrades a running preload, but a preload never silences a request', async () => {
  const { ChannelSDKClr, answer, calls, heard } = await startVideos();
  // The second argument marks a preload. The three calls share one native load, and the single
  // event at the end shows that the last call didn't make it silent again.
  ChannelSDKClr.loadRewardedVideoByIdx(1, true);
  ChannelSDKClr.loadRewardedVideoByIdx(1);
  ChannelSDKClr.loadRewardedVideoByIdx(1, true);
  expect(calls()).toEqual(['Sdk_LoadRewardedAd b']);
  answer(ON_LOADED, { id: 'b' });
  expect(heard()).toEqual([[ON_LOADED, { adID: 'b', type: 1 }]]);
});

test('a failed request is reported at once, followed by ten silent retries', async () => {
  const { ChannelSDKClr, answer, calls, heard, listen, time } = await startVideos();
  const tips = listen('MESSAGE_TIP');
  ChannelSDKClr.loadRewardedVideoByIdx(2);
  answer(ADEvent.ON_FAILED_TO_LOAD, { id: 'c' });
  expect(heard()).toEqual([[ON_LOAD_FAILDED, { adID: 'c', type: 2 }]]);
  expect([tips().length, ChannelSDKClr.hasVideoAD(2)]).toEqual([1, false]);
  // Drops the load of the request itself, which would otherwise be counted as the first retry.
  calls();
  let retries = 0;
  // 15 rounds are more than the ten retries need, so the idle ones show that the retries come to
  // an end. `retries` counts rounds with a native call, and each of them is answered with another
  // failure.
  for (let i = 0; i < 15; i++) {
    time.step(2000);
    if (calls().length === 0) continue;
    retries++;
    answer(ADEvent.ON_FAILED_TO_LOAD, { id: 'c' });
  }
  expect(retries).toBe(10);
  // Both recorders were emptied after the first failure, so anything found here would come from a
  // retry.
  expect([heard(), tips()]).toEqual([[], []]);
});

test('if the channel has no ad units, requests fail, too', async () => {
  const { ChannelSDKClr, listen } = await startPhone();
  const heard = listen(ON_LOAD_FAILDED, 'MESSAGE_TIP');
  // Without any units there is no native call to wait for: the tip and the failure are both
  // emitted before the request returns, in this order and without an ad id.
  ChannelSDKClr.loadRewardedVideoByIdx(2);
  expect(heard()).toEqual([
    ['MESSAGE_TIP', ''],
    [ON_LOAD_FAILDED, { adID: undefined, type: 2 }],
  ]);
});

test("a video that can't be shown counts as missing, and the next one can be shown", async () => {
  const { ChannelSDKClr, answer, calls, heard } = await startVideos();
  ChannelSDKClr.showRewardedVideo('a');
  answer(ADEvent.ON_FAILED_TO_SHOW, { id: 'a' });
  // The type is null because the video was shown directly, without a request from a place.
  expect(heard()).toEqual([[ON_LOAD_FAILDED, { adID: 'a', type: null }]]);
  // A video counts as running until it ends, and another one isn't started meanwhile. If the
  // failure didn't end 'a', no native call would be made for 'b'.
  ChannelSDKClr.showRewardedVideo('b');
  expect(calls()).toEqual(['Sdk_ShowRewardedVideo a', 'Sdk_ShowRewardedVideo b']);
});

/**
 * Adds the controller and a server connection that claims to be open. `sent` holds each message as
 * its id and its remaining fields, and `setEventTarget` ties the session's `protoLib` to the same
 * bus that `listen` uses.
 */
async function startPlaces(start: Parameters<typeof startPhone>[0]) {
  const client = await startPhone(start);
  const { protoLib } = await import('../../../src/proto/ProtoLib');
  const { AdController } = await import('../../../src/features/gains/ad/AdController');
  const sent: unknown[] = [];
  vi.spyOn(protoLib, 'checkSocketIsOpen').mockReturnValue(true);
  vi.spyOn(protoLib, 'send').mockImplementation((message) => {
    const { _pid, ...fields } = message;
    sent.push([_pid, fields]);
    return true;
  });
  protoLib.setEventTarget(client.EventMgr);
  client.Config.AFURL = 'http://funnel.test/step?s=[Step]';
  // As after two hot updates in one session.
  AdController.initListener();
  // If the second call added its handlers to those of the first, rewards would be claimed twice
  // and events heard twice, which the counts in the tests below would reveal.
  AdController.initListener();
  // The pattern is greedy and removes everything up to the last equals sign, which leaves the
  // value put in place of `[Step]`, such as 101_0.
  const steps = () => client.http.calls.map(({ address }) => address.replace(/.*=/, ''));
  return { ...client, AdController, sent, steps };
}

test('without an SDK, a video is rewarded at once', async () => {
  const { AdController, sent, steps, listen } = await startPlaces({ os: 'Linux', HasSDK: false });
  const heard = listen('AD_WATCH_OVER_1');
  AdController.watchVideo(AdType.Team);
  expect(steps()).toEqual(['101_0', '101_1']);
  // The type in message 10325 is the number of the place: 1 here, and 31 for Dial and 0 for FIGHT
  // in the next test.
  expect(sent).toEqual([
    [10606, {}],
    [10325, { type: 1 }],
  ]);
  expect(heard()).toHaveLength(1);
});

test('with an SDK, a video is loaded, shown and watched, then its place claims the reward once', async () => {
  const client = await startPlaces({ units: ['a'] });
  const { AdController, ChannelSDKClr, answer, calls, sent, time } = client;
  const screen = client.listen('PLATFORM_ON_HIDE', 'PLATFORM_ON_SHOW');
  ChannelSDKClr.initADConfig();
  time.step(1);
  const claim = vi.fn();
  AdController.setClaim(AdType.Dial, claim);
  AdController.setClaim(AdType.FIGHT, claim);
  // `times` is the number of claims made before this round, 0 and then 1, because both places
  // share one mock. The second round also shows that the unit can be loaded and shown again after
  // it was closed.
  for (const [times, place] of [AdType.Dial, AdType.FIGHT].entries()) {
    calls();
    AdController.watchVideo(place);
    answer(ON_LOADED, { id: 'a' });
    expect(calls()).toEqual(['Sdk_LoadRewardedAd a', 'Sdk_ShowRewardedVideo a']);
    answer(ADEvent.ON_OPENED, { id: 'a' });
    expect(screen()).toEqual([['PLATFORM_ON_HIDE']]);
    // Another request to show the video while it is open makes no native call, and opening alone
    // hasn't claimed anything.
    ChannelSDKClr.showRewardedVideo('a');
    expect([calls(), claim.mock.calls.length]).toEqual([[], times]);
    answer(ADEvent.ON_EARNED_REWARD, { id: 'a' });
    // The SDK reports the reward a second time, then the closing and a failed load. None of these
    // may add to the one claim of the round.
    answer(ADEvent.ON_EARNED_REWARD, { id: 'a' });
    answer(ADEvent.ON_CLOSED, { id: 'a' });
    expect(screen()).toEqual([['PLATFORM_ON_SHOW']]);
    answer(ADEvent.ON_FAILED_TO_LOAD, { id: 'a' });
    expect(claim).toHaveBeenCalledTimes(times + 1);
  }
  expect(sent).toEqual([
    [10325, { type: 31 }],
    [10325, { type: 0 }],
  ]);
});

test.each<[string, (client: Awaited<ReturnType<typeof startPlaces>>) => unknown]>([
  ['a battle begins', ({ EventMgr }) => EventMgr.emit(event('battle_map_init'))],
  [
    'an opponent is being searched for',
    ({ EventMgr }) => EventMgr.emit(UIEvent.ON_OPEN_(UIID.UIFightMatchView), UIID.UIFightMatchView),
  ],
])('a video that loads while %s is not shown', async (_, act) => {
  const client = await startPlaces({ units: ['a'] });
  client.ChannelSDKClr.initADConfig();
  client.time.step(1);
  client.AdController.watchVideo(AdType.FIGHT);
  await act(client);
  // Drops the load requested by `watchVideo`, so that only a call to show the video could appear
  // in the check below.
  client.calls();
  client.answer(ON_LOADED, { id: 'a' });
  expect(client.calls()).toEqual([]);
});

test("a player told that there is no video isn't told again when a battle begins", async () => {
  const client = await startPlaces({ units: ['a'] });
  client.ChannelSDKClr.initADConfig();
  client.time.step(1);
  client.AdController.watchVideo(AdType.FIGHT);
  client.answer(ADEvent.ON_FAILED_TO_LOAD, { id: 'a' });
  // Listening starts after the failure, so what the player was told then is left out and only
  // messages caused by the battle count.
  const told = client.listen('MESSAGE_KEY');
  client.EventMgr.emit(event('battle_map_init'));
  expect(told()).toEqual([]);
});

const SWITCH = [ADEvent.AD_SWITCH_STATUS, 3];

// Each row gives a message id, its reply, the exact events in their order, and the fields that the
// model must then have. Timestamps arrive as text: 10603 turns '70' into a number, while 10607
// stores '90' as it is and '0' as null. If no videos are left, 10603 leaves the waiting time at 0
// despite its timestamp.
test.each<[pid: number, reply: object, events: unknown[], model?: object]>([
  [10602, { timestamp: '55' }, [], { figthtCD: 55 }],
  [10603, { code: 1, timestamp: '70' }, [['FIGHT_CD', 70]], { figthtCD: 70 }],
  [
    10603,
    { code: Code.NO_VIDEOS_LEFT, timestamp: '70' },
    [['MESSAGE_CODE', Code.NO_VIDEOS_LEFT]],
    { figthtCD: 0 },
  ],
  [10605, { code: 1 }, [['TEAM_BUY']]],
  [10606, { code: 1 }, [['TEAM_CNT_ADD']]],
  [10607, { timestamp: '0' }, [], { teamTime: null }],
  [10607, { timestamp: '90' }, [['TEAM_CD', 90]], { teamTime: '90' }],
  // The answers to paying instead of watching.
  [10689, { type: 3, code: -1 }, [['MESSAGE_KEY', 'ui_ad_cost_data_error'], SWITCH]],
  [10689, { type: 3, code: 1 }, [['AD_WATCH_OVER_3'], SWITCH]],
  [10689, { type: 3, code: Code.NO_VIDEOS_LEFT }, [['MESSAGE_CODE', Code.NO_VIDEOS_LEFT]]],
])('the server answers %d with %j', async (pid, reply, events, model = {}) => {
  const { EventMgr, listen, sent } = await startPlaces({ HasSDK: false });
  // Imported after the start, so that this is the same model that the session's controller writes
  // to.
  const { AdModel } = await import('../../../src/features/gains/ad/AdModel');
  const heard = listen(
    ...['MESSAGE_CODE', 'MESSAGE_KEY', 'AD_WATCH_OVER_3', ADEvent.AD_SWITCH_STATUS],
    ...['FIGHT_CD', 'TEAM_BUY', 'TEAM_CNT_ADD', 'TEAM_CD'],
  );
  // The reply is put on the bus as if already decoded, so it needs only the fields that its
  // handler reads.
  EventMgr.emit(event<[reply: object]>(`PROTO_${pid}`), reply);
  expect(heard()).toEqual(events);
  expect(AdModel).toMatchObject(model);
  expect(sent).toEqual([]);
});

test('an offered box can be opened for a video or declined; without videos there is no offer', async () => {
  const { Config, EventMgr, open, sent } = await startPlaces({ HasSDK: false });
  const offer = () => {
    EventMgr.emit(event<[reply: object]>('PROTO_10608'), { bid: 7 });
    // `open` is a stub, so no view appears and the test presses the buttons by running the
    // callbacks. Taking the calls out keeps the first offer from being counted as part of the
    // second.
    return open.mock.calls.splice(0) as unknown as [number, Record<string, () => void>][];
  };
  const [[view, args] = []] = offer();
  expect([view, args]).toEqual([UIID.UIBoxTip, expect.objectContaining({ bid: 7, isAd: true })]);
  // Closing the box sends option 0. The other callback sends option 1, followed by the claim for
  // place 2, which comes at once because there is no SDK.
  args?.closeNodeCallback?.();
  args?.callback?.();
  expect(sent).toEqual([
    [10609, { option: 0 }],
    [10609, { option: 1 }],
    [10325, { type: 2 }],
  ]);
  Config.IsAD = false;
  expect(offer()).toEqual([]);
});
