/*
 * Lays out the free plants that fit a place as a grid of cards with names, and closes once one is
 * tapped. The plants come from the place's own list, less those already chosen for some mission.
 * `onOpen` does the whole layout once; a tap goes through `choose` into `AdventureModel`, whose
 * event redraws the place and the mission's button. The view also closes by itself if the mission
 * behind it is replaced.
 */
import { Label, log, type Node, register, ScrollView, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { ItemType } from '../../../dataEnum/ItemType';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { PlantItem } from '../../garden/plant/PlantItem';
import { AdventureEvent } from './AdventureEvent';
import { AdventureModel, type Place } from './AdventureModel';

interface ChoiceArgs {
  readonly plant: Place;
  readonly taskId: number;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIAdventureSelect]: ChoiceArgs;
  }
}

const COLUMNS = 4;
/** The distance between cards. */
const PITCH = { x: 147, y: 170 };
/**
 * The part of each pitch left empty: 147 - 39 leaves 108 for a card's width, and 170 - 30 leaves
 * 140 for its height.
 */
const GAP = { x: 39, y: 30 };
/** Further rows can be scrolled to. */
const MOST_ROWS = 4;
/** How far a plant's name is below its card. */
const NAME = 72;
const FADE_SECONDS = 0.5;

/** A mission never has the same name as the one it replaces. */
const nameOf = (taskId: number) => AdventureModel.getData(taskId)?.name_id;

/** Choosing a plant for a mission: the player's free plants that fit the place. */
export class AdventurePlantView extends BaseView {
  private readonly scrollView = this.bind('scrollView', ScrollView);
  private readonly plantContent = this.bind('plantContent');
  private readonly plantName = this.bind('plantName');

  override onOpen(_previous: number, { plant, taskId }: ChoiceArgs): void {
    // Remembered at opening, because a new list may hold another mission under the same task id. A
    // mission that has gone gives undefined, which differs too.
    const name = nameOf(taskId);
    // A new day's mission has other rewards and conditions.
    EventMgr.on(AdventureEvent.INIT_DATA, () => nameOf(taskId) !== name && this.close(), this);
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_ADV_SELECT));
    const free = AdventureModel.filterUse(plant.plant).filter(isPlant);
    if (free.length === 0) EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_ADV_NO_PLANT);
    // Six plants need two rows, 340 high. None still keeps the height of one row, 170, and more
    // than four rows stay at 680 and scroll.
    const rows = Math.ceil(free.length / COLUMNS);
    // As high as needed.
    const height = PITCH.y * Math.min(Math.max(rows, 1), MOST_ROWS);
    this.node.height = this.scrollView.node.height = height;
    this.root?.resize();
    const columns = Math.min(free.length, COLUMNS);
    // The gap after the last column and row is taken off: six plants give 147 * 4 - 39 = 549 by
    // 170 * 2 - 30 = 310. With no plants the width would be negative, so it is held at 0.
    this.plantContent.setSize(
      Math.max(PITCH.x * columns - GAP.x, 0),
      Math.max(PITCH.y * rows - GAP.y, 0),
    );
    for (const [i, id] of free.entries()) {
      const row = Math.floor(i / COLUMNS);
      // The last row is centred, too.
      const inRow = Math.min(free.length - row * COLUMNS, COLUMNS);
      const card = this.addCard(id, () => this.choose(taskId, plant.pos, id));
      // Offsets are counted from the middle of the row. With six plants the second row holds two,
      // so they stand at -73.5 and 73.5.
      card.x = ((i % COLUMNS) - (inRow - 1) / 2) * PITCH.x;
      // The y is that of a card's centre, half a card below the top of its row: -70 in the first
      // row, -240 in the second.
      card.y = -row * PITCH.y - (PITCH.y - GAP.y) / 2;
      this.write(id, card);
    }
    this.scrollView.scrollTo({ y: 0 });
    this.plantContent.opacity = 0;
    tween(this.plantContent).to(FADE_SECONDS, { opacity: 255 }).start();
  }

  private write(plant: number, { x, y }: Node): void {
    const name = copyCell(this.plantName);
    name.setPosition(x, y - NAME);
    const label = name.getComponent(Label);
    const key = EDataUtil.getPlantEData(plant)?.name ?? '';
    if (label) label.text = gameUtil.getI18nConfigString(key) ?? '';
  }

  private addCard(bid: number, choose: () => void): Node {
    const card = PlantItem.create(this.plantContent);
    card.bindArgs({ bid });
    const touch = UITouchListener.get(card.node);
    touch.enabled = true;
    touch.on('end', choose);
    return card.node;
  }

  /**
   * The choice is only kept in the model here. It is sent when the player starts the mission, with
   * the plants of its other places.
   */
  private choose(taskId: number, pos: number, plant: number): void {
    AdventureModel.setTaskList(taskId, pos, plant);
    this.close();
  }
}

/**
 * Ids of other item types are logged and dropped, so they neither get a card nor count in the
 * grid's size.
 */
function isPlant(id: number): boolean {
  const isOne = EDataUtil.getItemType(id) === ItemType.Plant;
  if (!isOne) log.warn('错误的植物id:', id);
  return isOne;
}

register({ AdventurePlantView });
