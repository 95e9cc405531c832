/*
 * Keeps a sign up to date with the player's progress in the adventure, and opens that screen when
 * tapped. One redraw serves the first display and the adventure's events alike. It reads the
 * models afresh each time, so the component holds no progress of its own.
 */
import { Component, Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RiskEvent } from '../risk/RiskEvent';
import { RiskModel } from '../risk/RiskModel';
import { winsToChest } from '../risk/winsToChest';
import { callPrize } from './callPrize';
import { lockPlace } from './lockPlace';

/** The way into the adventure, and how far it is to the next chest there. */
export class RiskPlace extends Component {
  private readonly level = this.bind('level', Label);
  private readonly status = this.bind('status', Label);
  private readonly prize = this.bind('prize');
  private readonly shine = this.bind('shine');

  override start(): void {
    UITouchListener.get(this.node).on('end', this.open, this);
    lockPlace(this.node, CliModIndex.RISK, [this.status.node]);
    // An event added to `RiskEvent` is picked up here without further work, so its values have to
    // be plain events, not functions that make one.
    for (const name of Object.values(RiskEvent)) {
      if (name !== RiskEvent.RISK_RESULT_JUMP) EventMgr.on(name, this.show, this);
    }
    this.show();
  }

  open(): void {
    uiManager.open(UIID.UIRiskMain);
  }

  private show(): void {
    const next = RiskModel.getLastIndex();
    // After the last win there is no next level.
    this.level.text = String(EDataUtil.getRiskData(next) ? next : next - 1);
    const wins = winsToChest();
    // A waiting chest takes precedence over the count. With no chest waiting, a count of 3 is
    // shown as the wins still needed, while 0 means that everything is won.
    const waits = RiskModel.getLastRewardIndex() > 0;
    this.status.text =
      (waits
        ? gameUtil.getI18nString(langEnum.UI_RISK_CHEST_WAITS)
        : wins
          ? gameUtil.getI18nString(langEnum.UI_RISK_CHEST_IN, wins)
          : gameUtil.getI18nString(langEnum.UI_RISK_ALL_WON)) ?? '';
    callPrize(this.prize, this.shine, waits);
  }
}

register({ RiskPlace });
