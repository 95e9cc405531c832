/*
 * Shows one item with its icon and name, and below them the ways to get it. `onOpen` finds the
 * item's group, reads the jump ids listed for that group and adds a `PlantSourceItem` for each id
 * with a table row. The prefab of those cells must be loaded before the view opens.
 */
import { Label, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RewardItemCP } from '../../common/components/RewardItemCP';
import { PlantSourceItem } from './PlantSourceItem';

interface PlantSourceArgs {
  /** The id of a plant or a gem. */
  readonly bid: number;
  readonly num: number;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIPlantSource]: PlantSourceArgs;
  }
}

const ICON_Y = -55;

/** The ways to get a plant or a gem. */
export class PlantSourceView extends BaseView {
  private readonly plantItem = this.bind('plantItem');
  private readonly plantName = this.bind('plantName', Label);
  private readonly content = this.bind('content');
  private readonly noway = this.bind('noway', Label);
  private readonly titleLbabel = this.bind('titleLbabel', Label);

  override onOpen(_previous: number, plantCfg: PlantSourceArgs): void {
    const { bid } = plantCfg;
    const plant = RewardItemCP.create(this.plantItem);
    plant.node.y = ICON_Y;
    // The whole argument is passed on, so `num` reaches the icon along with `bid`.
    plant.initArg(plantCfg);
    plant.showBG(false);
    this.plantName.text = EDataUtil.getItemName(bid) ?? '';
    // Plants are looked up before gems. An id in neither table gives no row, and the id itself
    // then serves as the group.
    const row = EDataUtil.getPlantEData(bid) ?? EDataUtil.getGemEData(bid);
    const group = row?.group ?? bid;
    // A group without an entry counts as having no ways, which brings up the notice below.
    const ways = EDataUtil.getPlantsugPlantEData(group)?.jump_id ?? [];
    for (const way of ways) {
      const jump = EDataUtil.getJumpEData(way);
      if (jump) PlantSourceItem.create(this.content).bindArgs(jump);
    }
    this.noway.text = gameUtil.getI18nString(langEnum.UI_NO_SOURCE);
    this.noway.node.active = ways.length === 0;
  }

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_SOURCE_TITLE));
    this.titleLbabel.text = gameUtil.getI18nString(langEnum.UI_SOURCE_WAY);
  }
}

register({ PlantSourceView });
