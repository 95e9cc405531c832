/*
 * Takes a skin id, shows its cell and description, and on confirmation hands the same id to the
 * reward panel before closing. The time of the latest init decides whether a tap counts.
 */
import { Label, register } from '../../../../engine';
import { ItemType } from '../../../dataEnum/ItemType';
import { BaseView } from '../../../ui/BaseView';
import { LastTime } from '../../../ui/taps/LastTime';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { PlantSkinItem } from './PlantSkinItem';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIObtainPlantSkin]: number;
  }
}

/** Shows a battlefield that the player has just gained. */
export class ObtainPlantSkinView extends BaseView {
  private readonly itemNode = this.bind('itemNode');
  private readonly desc = this.bind('desc', Label);
  private item: PlantSkinItem | null = null;
  private readonly arrival = new LastTime();
  private m_id = 0;

  override get id(): number {
    return this.m_id;
  }

  override init(id: number): void {
    this.m_id = id;
    this.item ??= PlantSkinItem.create(this.itemNode);
    this.item.init(id);
    // Missing data or a missing text leaves the description empty.
    this.desc.text = gameUtil.getI18nConfigString(EDataUtil.getItemEData(id)?.desc ?? '') ?? '';
    // Marked on each init, not once per view, so that confirm measures from the skin now on show.
    this.arrival.mark();
  }

  /** The view opens by itself after a battle: an immediate tap was meant for the next battle. */
  confirm(): void {
    if (this.arrival.isJustNow) return;
    const bid = this.m_id;
    // An id of any other type just closes the view.
    if (EDataUtil.getItemType(bid) === ItemType.Skin) uiManager.open(UIID.UIRewardPanel, { bid });
    this.close();
  }
}

register({ ObtainPlantSkinView });
