/*
 * Draws one row for a chest: its icon, its name in the colour of its quality, up to two numbered
 * conditions, and a button that leads to the chest's window. The owner hands over a chest through
 * bindArgs, which stores it and redraws the row; the conditions and the button are worked out from
 * that stored chest. A scroll request arrives as an event, and the row holding the requested chest
 * answers by sending its own node on in a plant event.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { FossilBoxStatus } from '../../../dataEnum/FossilEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { PlantEvent } from '../plant/PlantEvent';
import { FossilEvent } from './FossilEvent';
import { type FossilChest, FossilModel } from './FossilModel';

const MET = '#3f8a1f';
const UNMET = '#7d5c36';

const goTexts = {
  [FossilBoxStatus.Unlock]: langEnum.UI_HEADADORN_DESC8,
  [FossilBoxStatus.Over]: langEnum.UI_FOSSIL_GIFT_OVER,
  [FossilBoxStatus.Lock]: langEnum.UI_NOT_REACH,
};

/** A chest with the requirements for opening it. */
export class FossilBoxItemCP extends Component {
  private readonly boxIcon = this.bind('boxIcon', Sprite);
  private readonly nameLab = this.bind('nameLab');
  private readonly goToBtn = this.bind('goToBtn');
  private readonly lines = [this.bind('desc1', Label), this.bind('desc2', Label)];
  private _args: FossilChest | null = null;

  static create(parent?: Node | null): FossilBoxItemCP {
    return makeCell(FossilBoxItemCP, 'ui/prefabs/fossil/FossilBoxItem', parent);
  }

  override start(): void {
    EventMgr.on(FossilEvent.FOSSIL_SCROLLTO, this.scrollTo, this);
  }

  bindArgs(chest: FossilChest): void {
    this._args = chest;
    this.updateView();
  }

  updateView(): void {
    const { _args: chest } = this;
    const item = chest && EDataUtil.getItemEData(chest.chest_id);
    if (!item) {
      FossilModel.note('没有该宝箱:', chest?.chest_id);
      return;
    }
    EDataUtil.setItemSpriteFrame(this.boxIcon, item.icon, false);
    const colour = EDataUtil.getQualityColor(item.quality ?? 0);
    UIUtil.setText(this.nameLab, EDataUtil.getItemName(item.bid) ?? '', colour);
    for (const [i, line] of this.lines.entries()) this.showCondition(line, chest, i);
    this.checkBtnUnlock();
  }

  checkBtnUnlock(): void {
    // With no chest bound the row counts as locked, so the button is grey and takes no touches.
    const unlock = this._args?.unlock ?? FossilBoxStatus.Lock;
    const isOpen = unlock === FossilBoxStatus.Unlock;
    const touch = UITouchListener.get(this.goToBtn);
    UIUtil.setText(this.goToBtn, gameUtil.getI18nString(goTexts[unlock as FossilBoxStatus]) ?? '');
    UIUtil.setGreys(this.goToBtn, !isOpen);
    touch.enabled = isOpen;
    if (isOpen) touch.on('end', this.clickOpenBtn, this);
    else touch.off('end');
  }

  clickOpenBtn(): void {
    if (this._args) uiManager.open(UIID.UIFossilBox, this._args.chest_id);
  }

  scrollTo(chest: number): void {
    // The event reaches every listening row, so a row must ignore a request for another chest.
    if (chest === this._args?.chest_id) EventMgr.emit(PlantEvent.PLANT_SCROLLTO, this.node);
  }

  private showCondition(line: Label, { chest_id, cond }: FossilChest, place: number): void {
    // The chest's own list gives the condition and its finish flag by place. A chest with one
    // condition has no cond[1], which hides the second line.
    const condition = cond[place];
    line.node.active = !!condition;
    if (!condition) return;
    const id = condition.cond_id;
    // The required amount comes from configuration and is matched by condition id, not by place,
    // so the two lists may be ordered differently.
    const needed = EDataUtil.getChestEData(chest_id)?.unlock_cond.find(([kind]) => kind === id);
    const kind = EDataUtil.getTriggerNameEData(id);
    const row = EDataUtil.getChestTaskDescEData(id);
    if (!needed || !kind || !row) {
      FossilModel.note(needed && kind ? '没有该条件数据:' : '没有该条件标签:', id);
      return;
    }
    const pattern = gameUtil.getI18nConfigString(row.cond_desc) ?? '';
    // Places count from 0 but are shown from 1, so place 0 gives a line starting with "1.";
    // needed[1] is the amount filled into the translated pattern.
    line.text = `${place + 1}.${gameUtil.taskFormat(pattern, [[kind, needed[1]]])}`;
    line.node.color = condition.finish === 1 ? MET : UNMET;
  }
}

register({ FossilBoxItemCP });
