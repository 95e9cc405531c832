/*
 * Shows one card of the damage window with its bar, percentage and level. `create` makes the row
 * and `bindShare` fills it, which may happen again for another card.
 */
import { Component, Label, type Node, ProgressBar, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { PlantItem } from '../../garden/plant/PlantItem';

interface CardShare {
  readonly bid: number;
  /** In hundredths of a percent. */
  readonly share: number;
}

/** A card with its share of the damage. */
export class HurtCalcItem extends Component {
  private readonly progressbar = this.bind('progressbar', ProgressBar);
  private readonly txtLabel = this.bind('txtLabel', Label);
  private readonly rootNode = this.bind('rootNode');
  private readonly levLabel = this.bind('levLabel', Label);
  private plant: PlantItem | null = null;

  static create(parent: Node): HurtCalcItem {
    return makeCell(HurtCalcItem, 'ui/prefabs/hurtCalc/HurtCalcItem', parent);
  }

  bindShare({ bid, share }: CardShare): void {
    // A full bar is 10000: a share of 2534 fills 0.2534 of it and reads "25.34%".
    this.progressbar.progress = share / 10000;
    this.txtLabel.text = `${(share / 100).toFixed(2)}%`;
    // Created on the first call and reused afterwards, so that binding again doesn't stack a
    // second card on the first.
    this.plant ??= PlantItem.create(this.rootNode);
    this.plant.bindArgs({ bid, click: true }, false);
    this.plant.num.node.active = false;
    // If the table has no row for this card, the level label keeps the text it had.
    const row = EDataUtil.getPlantEData(bid);
    if (row) this.levLabel.text = gameUtil.getI18nString(langEnum.UI_PLANT_LEV2, row.lev);
  }
}

register({ HurtCalcItem });
