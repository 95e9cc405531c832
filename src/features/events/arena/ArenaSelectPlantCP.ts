/*
 * Fills the row of places with the plants picked so far and shows the next offers. Both lists come
 * from ActivityModel.arena and are read again on each arena event. A tap only sends the chosen
 * bid; the row changes when the model has new data and an event calls updateView. Once the row is
 * full, the offers are hidden and ARENA_SELECT_PLANT is emitted so that the panels can switch.
 */
import { Component, Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { FreshSense } from '../../../ui/taps/FreshSense';
import { UNSEEN_MS } from '../../../ui/taps/LastTime';
import { gameUtil } from '../../../util/gameUtil';
import { ActivityController } from '../activity/ActivityController';
import { ActivityModel } from '../activity/ActivityModel';
import { ArenaEvent } from './ArenaEvent';
import { ArenaItemCP } from './ArenaItemCP';
import { arenaLevel } from './arenaLevel';

/** Where the player picks the plants of a run, one after the other. */
export class ArenaSelectPlantCP extends Component {
  private readonly tips = this.bind('tips/words', Label);
  private readonly offers = this.bind('offers');
  private readonly itemList = this.bind('selectItemList/itemList').children;
  private readonly _selectPlant: ArenaItemCP[] = [];
  private readonly _fightPlant: ArenaItemCP[] = [];
  private readonly sense = new FreshSense(UNSEEN_MS);
  /** The offers appear once the row of places is ready. */
  private isFrist = true;

  override start(): void {
    this.tips.text = gameUtil.getI18nString(langEnum.UI_ARENA_SELECT_PLANT);
    EventMgr.on(ArenaEvent.ARENA_UPDATE_FIGHT_PLANT, this.updateView, this);
    EventMgr.on(ArenaEvent.ARENA_CREATE, this.updateView, this);
    this.updateView();
  }

  override onEnable(): void {
    if (this.isFrist) return;
    // Cards from the last run.
    for (const card of [...this._fightPlant, ...this._selectPlant]) card.node.active = false;
  }

  updateView(): void {
    const { arena } = ActivityModel;
    if (!arena) return;
    // Has to come before setFightPlant, which hides the offers again when the row is full.
    this.offers.active = true;
    this.setFightPlant(arena.plant_bids);
    if (this.isFrist) this.isFrist = false;
    else this.setSelectPlant(arena.plants_shows);
  }

  setFightPlant(plants: readonly number[]): void {
    for (const [i, bid] of plants.entries()) {
      const card = this._fightPlant[i] ?? ArenaItemCP.create(this.itemList[i]);
      this._fightPlant[i] = card;
      card.node.active = true;
      // Binding replays the card's entrance, so unchanged plants are left alone. When the picks
      // grow from two to three, only the third card is bound.
      if (card.getArgs()?.bid !== bid) card.bindArgs({ bid, lv: arenaLevel() });
    }
    // Surplus cards are hidden and kept for reuse by index.
    for (const card of this._fightPlant.slice(plants.length)) card.node.active = false;
    if (plants.length < this.itemList.length) return;
    this.offers.active = false;
    // A panel that is not active itself must not ask for a switch of panels.
    if (this.node.active) EventMgr.emit(ArenaEvent.ARENA_SELECT_PLANT);
  }

  setSelectPlant(plants: readonly number[]): void {
    // The joined bids, such as "3,8,15", stand for the current set of offers. While the sense
    // still calls that set new, clickFun sends nothing.
    this.sense.set(plants.join());
    for (const [i, bid] of plants.entries()) {
      const card = this._selectPlant[i] ?? ArenaItemCP.create(this.offers);
      this._selectPlant[i] = card;
      card.node.active = true;
      card.node.scale = 1.9;
      card.bindArgs({
        bid,
        lv: arenaLevel(),
        showLight: true,
        infoBtnShow: true,
        click: true,
        createAnim: true,
        clickFun: () => {
          if (!this.sense.isNew) ActivityController.send12202(bid);
        },
      });
    }
    for (const card of this._selectPlant.slice(plants.length)) card.node.active = false;
  }
}

register({ ArenaSelectPlantCP });
