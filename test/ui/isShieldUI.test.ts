import { expect, test } from 'vitest';
import { Config } from '../../src/Config';
import { EventMgr } from '../../src/core/EventMgr';
import { UpgradeEvent } from '../../src/core/UpgradeEvent';
import { isShieldUI } from '../../src/ui/isShieldUI';
import { UIID } from '../../src/ui/UIID';

const { UIGift, UIIntegral, UIAdGift, UIRechargeGiftView, UIMain } = UIID;

test('shields by audit at once, by platform from the remote configuration on', () => {
  const shielded = () =>
    [UIGift, UIIntegral, UIAdGift, UIRechargeGiftView, UIMain].filter(isShieldUI);
  expect([isShieldUI(), isShieldUI(0), shielded()]).toEqual([true, true, []]);
  Config.IsAudit = true;
  expect(shielded()).toEqual([UIGift, UIIntegral]);
  Config.IsAudit = false;
  const afterRemote = [false, true].map((miniGame) => {
    Config.IsXYX = miniGame;
    EventMgr.emit(UpgradeEvent.REMOTE_CONFIG_INIT);
    return shielded();
  });
  expect(afterRemote).toEqual([
    [UIGift, UIAdGift],
    [UIGift, UIRechargeGiftView],
  ]);
});
