/*
 * Shows one place of a mission: the card of its plant, or a plus while it is empty, with the
 * conditions a plant must meet. `ItemCp` fills it through `initView` and `setDesc`; after that a
 * SELECT_PLANT event reaches `initPlant` directly and redraws the card alone. A tap doesn't change
 * anything here but opens the choice view, whose result comes back through that same event.
 */
import { Component, Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { PlantItem } from '../../garden/plant/PlantItem';
import { AdventureEvent } from './AdventureEvent';
import { AdventureModel, AdventureTaskState, type Mission, type Place } from './AdventureModel';

type Conditions = Mission['plant_con'][number];

/** The text of a condition, by its `type_1`. */
const words: Readonly<Record<number, (value: number) => string | undefined>> = {
  1: (level) => gameUtil.getI18nString(langEnum.UI_ADV_PLANT_DESC, level),
  2: (quality) => gameUtil.getI18nConfigString(EDataUtil.getQualityEData(quality)?.name ?? ''),
  3: (type) => gameUtil.getI18nConfigString(EDataUtil.getPlantTypeEData(type)?.name ?? ''),
};

/** A place of a mission. A tap lets the player choose its plant. */
export class AdventurePlantSlotCP extends Component {
  private readonly item = this.bind('item');
  private readonly plus = this.bind('plus');
  private readonly desc = this.bind('desc', Label);
  private card: PlantItem | null = null;
  private plantList: Place | undefined;
  private taskId = 0;

  override start(): void {
    EventMgr.on(AdventureEvent.SELECT_PLANT, this.initPlant, this);
  }

  /**
   * The place and the mission are stored first because `initPlant` reads both. It gets no `pos` or
   * `taskId` here, so its checks for foreign choices don't apply.
   */
  initView(plant: number | undefined, place: Place | undefined, taskId: number): void {
    this.plantList = place;
    this.taskId = taskId;
    this.initPlant(plant);
  }

  /** Ignores a choice for another place or another mission. */
  initPlant(plant: number | undefined, pos?: number, taskId?: number): void {
    const { plantList } = this;
    // `ItemCp` sets the node's active flag before it calls `initView`, so a cell that isn't needed
    // stops here.
    if (!this.node.active) return;
    if (pos !== undefined && plantList && plantList.pos !== pos) return;
    if (taskId !== undefined && taskId !== this.taskId) return;
    const isTaken = !!plantList && !!plant;
    if (isTaken) {
      // The card is made for the first plant and reused later; an emptied place only hides it.
      this.card ??= PlantItem.create(this.item);
      this.card.node.scale = 0.8;
      this.card.bindArgs({ bid: plant });
    }
    if (this.card) this.card.node.active = isTaken;
    this.plus.active = !isTaken;
  }

  setDesc(conditions: Conditions | undefined): void {
    // An unknown `type_1` gives an empty string, which still takes part in the join below.
    const parts = (conditions?.con_list ?? []).map(({ type_1, con }) => words[type_1]?.(con) ?? '');
    // Chinese texts are short enough for one line.
    const gap = gameUtil.LANGUAGE === 'ch' ? '' : '\n';
    // The last condition is written first: [level, type] reads type, then level. Reversing in
    // place is harmless to the mission, as `map` has made a new array.
    this.desc.text = parts.reverse().join(gap);
  }

  selectPlant(): void {
    const { plantList: plant, taskId } = this;
    if (AdventureModel.getData(taskId)?.task_state !== AdventureTaskState.NoStart) return;
    // `filterUse` leaves out plants chosen for any mission, this one included, so a place whose
    // fitting plants are all taken gives the message instead.
    if (plant && AdventureModel.filterUse(plant.plant).length > 0) {
      uiManager.open(UIID.UIAdventureSelect, { plant, taskId });
    } else {
      EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_ADV_NO_PLANT);
    }
  }
}

register({ AdventurePlantSlotCP });
