/*
 * Keeps a strip of plant cards in step with the deck in `PlantModel` and points out the cheapest
 * plant that can level up. Plant events and an opened box run `updateView`, which fills the slots
 * and then calls `markCheapest`; a change of the player's assets runs `markCheapest` alone. That
 * method rebuilds `ready`, the state the rest depends on: its first entry gets the arrow, `leadOn`
 * compares touches with that plant's place, and `Waiting` reads its length to decide about the
 * hopping. Slots, cards and arrows are matched by their position in the deck.
 */
import {
  Component,
  Label,
  type Node,
  register,
  stopTweens,
  type TouchEvent,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { Waiting } from '../../common/attention/Waiting';
import { PushEvent } from '../../gains/push/PushEvent';
import { PushModel } from '../../gains/push/PushModel';
import { PlantController } from '../../garden/plant/PlantController';
import { PlantPanel, PlantPart } from '../../garden/plant/PlantEnum';
import { PlantEvent } from '../../garden/plant/PlantEvent';
import { PlantItem } from '../../garden/plant/PlantItem';
import { PlantModel } from '../../garden/plant/PlantModel';
import { MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';

/** What the plant's next level costs; nothing while the player can't have it. */
function priceOf(group: number): number | undefined {
  const plant = PlantModel.getPlant(group);
  // `getPlant` takes the group, while the level data is looked up by the plant's own `bid`.
  if (!plant || !PlantModel.canUpgrade(plant.bid)) return undefined;
  const next = EDataUtil.getPlantEData(plant.bid)?.next_bid ?? 0;
  // The cost stands in the data of the level to be reached, not of the present one. Only the first
  // entry of `up_lev` counts.
  const [code, amount] = EDataUtil.getPlantEData(next)?.up_lev[0] ?? [0, 0];
  const owned = Number(RoleModel.asset.getSubVal(code) ?? 0);
  // With a price of 50, owning 50 returns 50 and owning 49 returns undefined. A price of 0 is a
  // valid result, so callers must compare with undefined instead of testing for truth.
  return owned >= amount ? amount : undefined;
}

/**
 * The plants in the player's deck. A touch on the marked one leads to its next level, on any other
 * to the deck.
 */
export class DeckStrip extends Component {
  private readonly slots = this.bind('slots');
  /**
   * Indexed by slot and filled on demand by `show`, so it can have gaps where a slot hasn't had a
   * plant yet.
   */
  private readonly cards: PlantItem[] = [];
  /** The plants that can level up, cheapest first. */
  private ready: readonly number[] = [];

  override start(): void {
    const { UPDATE_PLANTS, UPDATE_PLANT, UPDATE_GROUP, UPDATE_GROUP_ID } = PlantEvent;
    for (const event of [UPDATE_PLANTS, UPDATE_PLANT, UPDATE_GROUP, UPDATE_GROUP_ID]) {
      EventMgr.on(event, this.updateView, this);
    }
    EventMgr.on(PushEvent.UNPACKED, this.updateView, this);
    EventMgr.on(RoleEvent.UPDATE_ASSET, this.markCheapest, this);
    UITouchListener.get(this.node).on('end', this.leadOn, this);
    this.updateView();
    // Sent after the listeners are in place, so that plant events it leads to reach this strip.
    PlantController.send10500();
    const call = (on: boolean) => this.hop(on);
    // `count` is a function because `markCheapest` replaces the `ready` array; a length taken here
    // would go stale.
    Waiting.at(this, { turn: 90, count: () => this.ready.length, call }, UIID.UIPlantTip);
  }

  /** Waits while a box is unopened, so as not to give away its contents. */
  updateView(): void {
    // Nothing is lost by returning here: `PushEvent.UNPACKED` runs this method again.
    if (PushModel.isSealed) return;
    for (const [slot, group] of this.deck.entries())
      if (PlantModel.hasPlant(group)) this.show(slot, group);
    this.markCheapest();
  }

  /** Where this plant's cards belong, if it is in the deck. */
  landingOf(plant: number): Node | undefined {
    // A plant outside the deck gives the index -1, and `children[-1]` is undefined, which is the
    // answer for "not in the deck".
    const slot = this.deck.indexOf(Number(EDataUtil.getPlantGroup(plant)));
    return this.slots.children[slot];
  }

  private get deck(): readonly number[] {
    // Read from the model on each access, so a switch to another group needs no copy to be updated
    // here.
    return PlantModel.getGroups(PlantModel.groupID) ?? [];
  }

  private leadOn({ touch }: TouchEvent): void {
    const [group] = this.ready;
    const place = this.slots.children[this.deck.indexOf(group ?? 0)];
    // The touch is tested by its position in world coordinates, since the one listener sits on the
    // whole strip and not on the single places.
    if (place?.worldBox().contains(touch.location)) {
      uiManager.open(UIID.UIPlantTip, { group, direction: true });
      return;
    }
    const [paging, part] = [PlantPanel.Plant, PlantPart.Deck];
    EventMgr.emit(MainEvent.MAIN_MENU_SELECT, { id: MainMenuID.Plant, paging, part });
  }

  private show(slot: number, group: number): void {
    const place = this.slots.children[slot];
    const holder = place?.child('card');
    const lev = place?.child('lev')?.getComponent(Label);
    if (!holder || !lev) return;
    // A card is created once for its slot and then bound again to whichever plant stands there.
    let card = this.cards[slot];
    if (!card) {
      card = PlantItem.create(holder);
      card.num.node.active = false;
      this.cards[slot] = card;
    }
    const args = { group, bid: group };
    card.bindArgs(args, false);
    // The level is read from `args` only after `bindArgs`, so a `bid` written there during binding
    // counts. Keep this order.
    const level = EDataUtil.getPlantEData(args.bid)?.lev ?? 1;
    lev.text = gameUtil.getI18nString(langEnum.UI_LEV_FORMAT, level);
  }

  private markCheapest(): void {
    // Needed in addition to the check in `updateView`, because a change of assets calls this
    // method directly.
    if (PushModel.isSealed) return;
    // For a deck of 3, 7, 9 with prices 40, none and 20, `ready` becomes 9, 3 and the arrow in the
    // third slot shows. With equal prices the plant further ahead in the deck wins, as the sort is
    // stable. `filter` makes a new array, so sorting leaves the model's deck as it is.
    const prices = new Map(this.deck.map((group) => [group, priceOf(group)]));
    this.ready = this.deck
      .filter((group) => prices.get(group) !== undefined)
      .sort((a, b) => (prices.get(a) ?? 0) - (prices.get(b) ?? 0));
    for (const [slot, arrow] of this.arrows.entries()) {
      arrow.active = this.ready.length > 0 && this.deck[slot] === this.ready[0];
    }
  }

  private get arrows(): Node[] {
    // A place without a `ready` child is left out and would move the later arrows up by one, so
    // pairing them with slots by index relies on each place having that child.
    return this.slots.children.flatMap((place) => place.child('ready') ?? []);
  }

  /** Handles all arrows together, since the mark may move to another plant. */
  private hop(on: boolean): void {
    for (const arrow of this.arrows) {
      stopTweens(arrow);
      // A jump may have been stopped halfway, with the arrow still enlarged.
      arrow.scale = 1;
      if (!on) continue;
      // One round takes 0.25 + 0.25 + 0.8 = 1.3 seconds.
      const jump = tween(arrow)
        .to(0.25, { scale: 1.4 }, 'sineOut')
        .to(0.25, { scale: 1 }, 'sineIn');
      tween(arrow).repeat(jump.wait(0.8)).start();
    }
  }
}

register({ DeckStrip });
