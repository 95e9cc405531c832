/*
 * Shows the plants of the current group, each with its level, in the slot of the same position. It
 * listens before it sends its request, so updates that follow aren't missed, and draws what the
 * model already holds in the meantime.
 */
import { Component, Label, register } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { langEnum } from '../../dataEnum/LangEnum';
import { EDataUtil } from '../../util/EDataUtil';
import { gameUtil } from '../../util/gameUtil';
import { PlantController } from '../plant/PlantController';
import { PlantEvent } from '../plant/PlantEvent';
import { PlantItem } from '../plant/PlantItem';
import { PlantModel } from '../plant/PlantModel';

/** The plants with which the player goes into battle. */
export class DeckStrip extends Component {
  private readonly slots = this.bind('slots');
  private readonly cards: PlantItem[] = [];

  override start(): void {
    const { UPDATE_PLANTS, UPDATE_PLANT, UPDATE_GROUP, UPDATE_GROUP_ID } = PlantEvent;
    for (const event of [UPDATE_PLANTS, UPDATE_PLANT, UPDATE_GROUP, UPDATE_GROUP_ID]) {
      EventMgr.on(event, this.updateView, this);
    }
    this.updateView();
    PlantController.send10500();
  }

  updateView(): void {
    const deck = PlantModel.getGroups(PlantModel.groupID) ?? [];
    // The slot is the position in the deck, so a plant the player lacks is passed over without
    // moving later ones up.
    for (const [slot, group] of deck.entries())
      if (PlantModel.hasPlant(group)) this.show(slot, group);
  }

  private show(slot: number, group: number): void {
    const place = this.slots.children[slot];
    const holder = place?.child('card');
    const lev = place?.child('lev')?.getComponent(Label);
    // Also ends here when the deck has more entries than there are slots.
    if (!holder || !lev) return;
    // Cards are made once for each slot, then only bound to new arguments on later updates.
    let card = this.cards[slot];
    if (!card) {
      card = PlantItem.create(holder);
      card.num.node.active = false;
      this.cards[slot] = card;
    }
    const args = { group, bid: group };
    card.bindArgs(args, false);
    // `bid` starts as the group and is read back after binding, so a value that `bindArgs` puts
    // there decides the level. Without a row, it is 1.
    const level = EDataUtil.getPlantEData(args.bid)?.lev ?? 1;
    lev.text = gameUtil.getI18nString(langEnum.UI_LEV_FORMAT, level);
  }
}

register({ DeckStrip });
