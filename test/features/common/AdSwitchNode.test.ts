/*
 * Checks a button that offers a video or, when none can be had, a purchase. Watching, paying and
 * opening views are replaced by spies that do nothing, so the test plays the outside world itself:
 * it emits the events for a failed load or a finished payment, then compares the button's state
 * with the node it shows.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { canvas } from '../../../engine';
import { Config } from '../../../src/Config';
import { EventMgr } from '../../../src/core/EventMgr';
import { AdTypeEnum } from '../../../src/dataEnum/AdEDataEnum';
import { ADSwitchType, AdSwitchNode } from '../../../src/features/common/components/AdSwitchNode';
import { AdController } from '../../../src/features/gains/ad/AdController';
import { ChannelSDKClr } from '../../../src/platform/sdk/ChannelSDKClr';
import { ADEvent } from '../../../src/platform/sdk/SDKEvent';
import { uiManager } from '../../../src/ui/uiManager';
import { gameUtil } from '../../../src/util/gameUtil';
import { installData } from '../../data/installData';
import { box } from '../../engine/box';

const { AD, ASSET } = ADSwitchType;
/**
 * Only watched here: it keeps its own behaviour except where a test sets the answer for a single
 * call.
 */
const hasVideo = vi.spyOn(ChannelSDKClr, 'hasVideoAD');
const watch = vi.spyOn(AdController, 'watchVideo').mockImplementation(() => {});
const pay = vi.spyOn(AdController, 'send10689').mockImplementation(() => true);
const open = vi.spyOn(uiManager, 'open').mockImplementation(() => {});

let button: AdSwitchNode;
/** The state, and which of the two looks is shown. */
const look = () => [button.switchType, ...button.nodes.map((node) => node?.active)];
const noVideo = (type: number) => EventMgr.emit(ADEvent.ON_LOAD_FAILDED, { type, adID: undefined });
const paid = (type: number) => EventMgr.emit(ADEvent.AD_SWITCH_STATUS, type);

beforeEach(() => {
  installData();
  gameUtil.setI18n('en');
  canvas.destroyChildren();
  // The second test turns this off, so it has to be restored for each one.
  Config.IsAD = true;
  const node = box('button', [100, 50]);
  const [video, price] = ['video', 'price'].map((name) => box(name, [10, 10], [0, 0], node));
  if (price) price.active = false;
  button = node.addComponent(AdSwitchNode);
  button.adType = AdTypeEnum.DIAL;
  button.nodes = [video ?? null, price ?? null];
});

test('without a video the button takes the price, then offers videos again', () => {
  // The second round shows that the way back to videos leaves the button fully usable.
  for (let round = 0; round < 2; round++) {
    button.clickHandler();
    expect(watch).toHaveBeenLastCalledWith(AdTypeEnum.DIAL);
    noVideo(AdTypeEnum.FIGHT);
    // Set after the event for the other ad type, so that one cannot use up the answer. The first
    // failure then finds another video and changes nothing; the second brings the price.
    hasVideo.mockReturnValueOnce(true);
    noVideo(AdTypeEnum.DIAL);
    expect(look()).toEqual([AD, true, false]);
    noVideo(AdTypeEnum.DIAL);
    expect(look()).toEqual([ASSET, false, true]);

    button.clickHandler();
    // The dialog never appears, so the test confirms through the arguments it was opened with.
    // Confirming merely asks for payment; the look changes with the event for this ad type.
    const dialog = open.mock.lastCall?.[1] as { desc: string; confirmCallback(): void };
    expect(dialog.desc).toBe('Buy with 30 diamonds?');
    dialog.confirmCallback();
    expect(pay).toHaveBeenLastCalledWith(AdTypeEnum.DIAL);
    paid(AdTypeEnum.FIGHT);
    expect(look()).toEqual([ASSET, false, true]);
    paid(AdTypeEnum.DIAL);
    expect(look()).toEqual([AD, true, false]);
  }
});

test('where there are no videos, the button keeps showing the price', () => {
  Config.IsAD = false;
  button.switchType = ASSET;
  paid(AdTypeEnum.DIAL);
  expect(look()).toEqual([ASSET, false, true]);
  // The state and the look part here: the state is AD, yet the price stays visible.
  button.switchType = AD;
  expect(look()).toEqual([AD, false, true]);
});
