/*
 * Draws one day's row of a tier and sends the player's purchase or claim for it. bindArg keeps the
 * day and the tier's id, because buyItem and gainItem take their arguments from there, so a row
 * has to be bound before its buttons do anything. setStatus then decides which of the three
 * buttons is visible.
 */
import { Component, Label, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RewardRow } from '../../common/components/RewardRow';
import { ConRechargeController } from './ConRechargeController';
import { ConRechargeStatus, type ConTarget } from './ConRechargeModel';

const { NotActive, NoGain, Gain, overGain } = ConRechargeStatus;

/** A day's rewards: first bought, then claimed. */
export class ConRechargeItemCP extends Component {
  private readonly title = this.bind('title', Label);
  private readonly items = this.bind('items', RewardRow);
  private readonly buyBtn = this.bind('buyBtn');
  private readonly gainBtn = this.bind('gainBtn');
  private readonly overBtn = this.bind('overBtn');
  private _data: ConTarget | undefined;
  private _chargeId = 0;

  /** `price` is the key of its text. */
  bindArg(target: ConTarget | undefined, price: number, chargeId: number): void {
    this._data = target;
    this._chargeId = chargeId;
    const row = target && EDataUtil.getChargeConChargeEData(target.id);
    if (!row) return;
    this.title.text = gameUtil.getI18nConfigString(row.name) ?? '';
    this.items.show(target.g_gain.map(({ item_bid, num }) => [item_bid, num]));
    this.setStatus(target.status, gameUtil.getI18nString(price) ?? '');
  }

  buyItem(): void {
    // A day that is NotActive shows the same button, so the status is checked here and a tap on it
    // sends nothing.
    if (this._data?.status === NoGain) ConRechargeController.send12804(this._data.id);
  }

  gainItem(): void {
    if (this._data) ConRechargeController.send12801(this._chargeId, this._data.id);
  }

  private setStatus(status: number, price: string): void {
    this.buyBtn.active = status === NoGain || status === NotActive;
    this.gainBtn.active = status === Gain;
    this.overBtn.active = status === overGain;
    UIUtil.setText(this.buyBtn, gameUtil.getI18nString(langEnum.UI_CON_RECHARGE_BUY, price));
    // With status -1 the button is visible but grey; with 0 it is visible in colour.
    UIUtil.setGreys(this.buyBtn, status === NotActive);
  }
}

register({ ConRechargeItemCP });
