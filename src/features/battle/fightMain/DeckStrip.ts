import { Component, Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { PushEvent } from '../../gains/push/PushEvent';
import { PushModel } from '../../gains/push/PushModel';
import { PlantController } from '../../garden/plant/PlantController';
import { PlantEvent } from '../../garden/plant/PlantEvent';
import { PlantItem } from '../../garden/plant/PlantItem';
import { PlantModel } from '../../garden/plant/PlantModel';
import { MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';

/** The plants with which the player goes into battle. A touch leads to where they get stronger. */
export class DeckStrip extends Component {
  private readonly slots = this.bind('slots');
  private readonly cards: PlantItem[] = [];

  override start(): void {
    const { UPDATE_PLANTS, UPDATE_PLANT, UPDATE_GROUP, UPDATE_GROUP_ID } = PlantEvent;
    for (const event of [UPDATE_PLANTS, UPDATE_PLANT, UPDATE_GROUP, UPDATE_GROUP_ID]) {
      EventMgr.on(event, this.updateView, this);
    }
    EventMgr.on(PushEvent.UNPACKED, this.updateView, this);
    UITouchListener.get(this.node).on('end', this.openDecks, this);
    this.updateView();
    PlantController.send10500();
  }

  private openDecks(): void {
    EventMgr.emit(MainEvent.MAIN_MENU_SELECT, { id: MainMenuID.Plant });
  }

  /** What a box has brought isn't given away before it is opened. */
  updateView(): void {
    if (PushModel.isSealed) return;
    const deck = PlantModel.getGroups(PlantModel.groupID) ?? [];
    for (const [slot, group] of deck.entries())
      if (PlantModel.hasPlant(group)) this.show(slot, group);
  }

  private show(slot: number, group: number): void {
    const place = this.slots.children[slot];
    const holder = place?.child('card');
    const lev = place?.child('lev')?.getComponent(Label);
    const ready = place?.child('ready');
    if (!holder || !lev || !ready) return;
    let card = this.cards[slot];
    if (!card) {
      card = PlantItem.create(holder);
      card.num.node.active = false;
      this.cards[slot] = card;
    }
    const args = { group, bid: group };
    card.bindArgs(args, false);
    ready.active = PlantModel.canUpgrade(args.bid);
    const level = EDataUtil.getPlantEData(args.bid)?.lev ?? 1;
    lev.text = gameUtil.getI18nString(langEnum.UI_LEV_FORMAT, level);
  }
}

register({ DeckStrip });
