/*
 * Checks which view ids isShieldUI blocks before the remote configuration event and after it, for
 * both values of Config.IsXYX. The flag and the event act on shared state, so the order of the
 * steps matters.
 */
import { expect, test } from 'vitest';
import { Config } from '../../src/Config';
import { EventMgr } from '../../src/core/EventMgr';
import { UpgradeEvent } from '../../src/core/UpgradeEvent';
import { isShieldUI } from '../../src/ui/isShieldUI';
import { UIID } from '../../src/ui/UIID';

/** The names of all shielded views. */
const shielded = () =>
  Object.entries(UIID)
    .filter(([, id]) => isShieldUI(id))
    .map(([name]) => name)
    .join();

test('blocks views by platform, once the remote configuration is known', () => {
  // Before the event a missing id and 0 are already blocked, while no named view is.
  expect([isShieldUI(), isShieldUI(0), shielded()]).toEqual([true, true, '']);
  const afterRemote = [false, true].map((miniGame) => {
    Config.IsXYX = miniGame;
    EventMgr.emit(UpgradeEvent.REMOTE_CONFIG_INIT);
    return shielded();
  });
  expect(afterRemote).toEqual([
    'UIGift,UIConRecharge,UIAdGift,UITimingGift,UICollectGift,UIInviteFriend',
    'UIGift,UIPushGift,UIConRecharge,UIRechargeGiftView',
  ]);
});
