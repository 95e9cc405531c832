import { Component, Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { priceColour } from '../../common/components/priceColour';

/** The size of "Max", which is alone on the button, and of the text above a price. */
const [ALONE, ABOVE] = [26, 16];

/**
 * Shown below an owned plant: the price of its next level, and the buttons to upgrade it and take
 * it into battle.
 */
export class PlantUpgradePanel extends Component {
  private readonly useBtn = this.bind('useBtn');
  private readonly upgradeBtn = this.bind('upgradeBtn');
  private readonly upgradeLabel = this.bind('upgradeBtn/label', Label);
  private readonly cost = this.bind('upgradeBtn/price');
  private readonly costIcon = this.bind('upgradeBtn/price/icon', Sprite);
  private readonly costNum = this.bind('upgradeBtn/price/num', Label);
  private readonly ready = this.bind('upgradeBtn/ready');
  private readonly labelHeight = this.upgradeLabel.node.y;

  /** A grey button still asks the server, which says what is missing. */
  show(
    next: Row<'PlantSubEData', 'PlantEData'> | undefined,
    isReady: boolean,
    isInDeck: boolean,
  ): void {
    const { UI_PLANT_MOVE, UI_PLANT_USE } = langEnum;
    UIUtil.setText(this.useBtn, gameUtil.getI18nString(isInDeck ? UI_PLANT_MOVE : UI_PLANT_USE));
    const [code, amount] = next?.up_lev[0] ?? [0, 0];
    this.cost.active = amount > 0;
    if (code) EDataUtil.setItemSpriteFrame(this.costIcon, code);
    this.costNum.text = gameUtil.grouped(amount);
    const isEnough = Number(RoleModel.asset.getSubVal(code) ?? 0) >= amount;
    this.costNum.node.color = priceColour(isEnough);
    const { upgradeLabel } = this;
    upgradeLabel.text = next ? gameUtil.getI18nString(langEnum.UI_PLANT_UPGRADE) : 'Max';
    upgradeLabel.fontSize = next ? ABOVE : ALONE;
    upgradeLabel.node.y = next ? this.labelHeight : 0;
    UIUtil.setGreys(this.upgradeBtn, !isReady);
    this.ready.active = isReady && isEnough;
  }
}

register({ PlantUpgradePanel });
