import { Config } from '../Config';
import { EventMgr } from '../core/EventMgr';
import { UpgradeEvent } from '../core/UpgradeEvent';
import { UIID } from './UIID';

const always: readonly number[] = [UIID.UIGift, UIID.UIConRecharge];
const inMiniGames: readonly number[] = [UIID.UIRechargeGiftView, UIID.UIPushGift];
const inApps: readonly number[] = [
  UIID.UIAdGift,
  UIID.UITimingGift,
  UIID.UICollectGift,
  UIID.UIInviteFriend,
];

/** Empty until the remote configuration has arrived. */
let remote: readonly number[] = [];

EventMgr.on(UpgradeEvent.REMOTE_CONFIG_INIT, () => {
  remote = [...always, ...(Config.IsXYX ? inMiniGames : inApps)];
});

/** Whether a view must be neither opened nor offered. */
export function isShieldUI(id?: number): boolean {
  return !id || remote.includes(id);
}
