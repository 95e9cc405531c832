/*
 * Shows one line-up in a cell with two pages, the plants and a longer description, and a button
 * that requests it as the deck. initPos sets the texts at once and leaves the plants to
 * updateGroup, which walks the slots through showPlant and finishes in endBuild. Ownership is
 * asked of PlantModel anew each time, so updateText can run alone when just the deck has changed.
 * The build number ties the steps together: a newer build makes the older one stop at its next
 * step.
 */
import {
  Component,
  Label,
  type Node,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import type { Item, SC12900 } from '../../../proto/ProtoMessages';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { TweenUtil } from '../../../util/TweenUtil';
import { PlantController } from '../plant/PlantController';
import { PlantEvent } from '../plant/PlantEvent';
import { PlantModel } from '../plant/PlantModel';
import { LineUpModel } from './LineUpModel';
import { PlantCobItem } from './PlantCobItem';

export type Suggested = Row<'PlantsugEData', 'PlantsugZuheEData'>;
/** A suggestion from the data, or the line-up of one of the best players. */
export type LineUp = Suggested | Item<SC12900, 'info'>;

const PREFAB = 'ui/prefabs/plant/PlantComb';
const TURN = 0.5;
/**
 * Seconds between the appearance of one plant and the next.
 */
const STEP = 0.05;
/** Where the name begins, without and with a medal. */
const [LEFT, BEHIND_MEDAL] = [-328, -280];
/** The width of the reason, with and without stars next to it. */
const [NARROW, WIDE] = [500, 630];

const textOf = (key: string) => gameUtil.getI18nConfigString(key) ?? '';

/** A line-up: its plants, its description, and a button that makes it the deck. */
export class PlantComb extends Component {
  private readonly itemView = this.bind('window/itemView');
  private readonly desc = this.bind('itemView/desc', Label);
  private readonly items = this.bind('itemView/items');
  private readonly descBtn = this.bind('itemView/descBtn');
  private readonly battleBtn = this.bind('itemView/battleBtn');
  private readonly onBattle = this.bind('itemView/onBattle');
  private readonly ground = this.bind('ground', Sprite);
  private readonly light = this.bind('light');
  private readonly medal = this.bind('itemView/medal');
  /** One for each plant that the player owns. */
  private readonly pips = this.bind('itemView/pips');
  private readonly why = this.bind('itemView/why', Label);
  private readonly lacking = this.bind('battleBtn/lacking', Label);
  private readonly caption = this.bind('battleBtn/label');
  private readonly difficulty = this.bind('itemView/difficulty');
  private readonly controlLevel = this.bind('itemView/difficulty/controlLevel');
  private readonly descView = this.bind('window/descView');
  private readonly desc1 = this.bind('descView/desc1', Label);
  private readonly desc2 = this.bind('descView/desc2', Label);
  private readonly combItems: PlantCobItem[] = [];
  private sugCfg: LineUp | null = null;
  /**
   * Field initialisers run from top to bottom, so itemView has to be declared above this.
   */
  private view: Node = this.itemView;
  /** Increased to cancel builds in progress. */
  private build = 0;

  /** The plant page loads the prefab. */
  static create(parent: Node): PlantComb {
    return makeCell(PlantComb, PREFAB, parent);
  }

  override onLoad(): void {
    // The arrow function keeps an argument of the event from being taken for the spread flag.
    EventMgr.on(PlantEvent.UPDATE_PLANTS, () => this.updateGroup(), this);
    EventMgr.on(PlantEvent.ACTIVE_PLANT, () => this.updateGroup(true), this);
    EventMgr.on(PlantEvent.UPDATE_GROUP_ID, this.updateText, this);
    EventMgr.on(PlantEvent.UPDATE_GROUP, this.updateText, this);
    EventMgr.on(PlantEvent.Fast_Group, this.updateText, this);
  }

  /** Called whenever other line-ups may fit. If the plants are the same, they stay as they are. */
  initPos(lineUp: LineUp): void {
    // Taken before the line-up is replaced. Plants 3 and 7 become "3,7", so the same plants in
    // another order count as different and are built again.
    const before = String(this.plants);
    this.sugCfg = lineUp;
    this.node.name = `PlantComb${'score' in lineUp ? lineUp.score : lineUp.bid}`;
    this.showTexts(lineUp);
    // The last argument is passed on as the spread flag, so the plants come in one by one.
    if (String(this.plants) !== before) gameUtil.addLaterCallback(this.updateGroup, this, true);
  }

  showStar(shown: boolean): void {
    this.difficulty.active = shown;
    this.why.maxWidth = shown ? NARROW : WIDE;
  }

  /** The player owns the whole line-up and is using another. */
  get isReady(): boolean {
    // The button's visibility stands for "not in use" and is set by updateText, so the answer is
    // current only after that has run.
    return this.plants.length > 0 && this.missing.length === 0 && this.battleBtn.active;
  }

  /** Only the first usable line-up is lit. */
  shine(on: boolean): void {
    this.light.active = on;
    // Being lit wins over the medal. The medal's state comes from showTexts, so initPos has to run
    // before this.
    const look = on ? 'Lit' : this.medal.active ? 'Best' : '';
    EDataUtil.setSpriteFrame(this.ground, `ui/atlas/plant/lineUp${look}`);
  }

  showLevel(stars: number): void {
    for (const [i, star] of this.controlLevel.children.entries()) {
      // With 3 stars the children at 0, 1 and 2 are lit and the rest go dark.
      const lit = star.children[0];
      if (lit) lit.active = i < stars;
    }
  }

  /** Shows the plants, all at once or one per frame. */
  updateGroup(spread = false): void {
    // A spread build that is still waiting holds the old number and gives up when its turn comes.
    this.build++;
    if (this.sugCfg) this.showPlant(this.build, spread, 0);
  }

  /** Shows the button, or that the line-up is in use. */
  updateText(): void {
    const { battleBtn, caption, lacking, plants } = this;
    const inUse = PlantModel.isSameGroups(plants);
    const lack = this.missing.length;
    battleBtn.active = !inUse;
    this.onBattle.active = inUse;
    const button = battleBtn.getComponent(Sprite);
    EDataUtil.setSpriteFrame(button, `ui/frame/button/${lack > 0 ? 'grey' : 'green'}`);
    lacking.node.active = lack > 0;
    lacking.text = gameUtil.getI18nString(langEnum.UI_GROUP_LACK, lack);
    // The caption shrinks and moves up to make room for the line with the number of missing
    // plants.
    Object.assign(caption, lack > 0 ? { y: 16, scale: 0.87 } : { y: 0, scale: 1 });
    for (const [i, pip] of this.pips.children.entries()) {
      // The pips show an amount, not particular plants: with 5 plants and 2 missing, the first 3
      // are lit, whichever plants are owned.
      const own = i < plants.length - lack ? 'Own' : '';
      EDataUtil.setSpriteFrame(pip.getComponent(Sprite), `ui/atlas/plant/pip${own}`);
    }
    // Every item gets the highlight, but it sits on a button that PlantCobItem hides for owned
    // plants, so it shows on the missing one.
    for (const item of this.combItems) item.showNear(lack === 1);
    // Sent last, so that listeners reading isReady find the button already up to date.
    EventMgr.emit(PlantEvent.LINE_UP_SHOWN);
  }

  /** Makes the line-up the deck, or says what is missing. */
  fastGroup(): void {
    const { plants } = this;
    // This check must come before the one for missing plants, because an empty line-up has nothing
    // missing and would pass it.
    if (plants.length === 0) {
      EventMgr.emit(MessageEvent.MESSAGE_TIP, gameUtil.getI18nString(langEnum.UI_GROUP_NONE));
      return;
    }
    if (PlantModel.isSameGroups(plants)) return;
    const { missing } = this;
    if (missing.length === 0) {
      // The request takes the groups of the plants, not their ids. A plant without a row yields an
      // empty array, which flatMap drops.
      const rows = plants.flatMap((plant) => EDataUtil.getPlantEData(plant) ?? []);
      PlantController.send10508(rows.map(({ group }) => group));
      return;
    }
    const nameOf = (plant: number) => textOf(EDataUtil.getPlantEData(plant)?.name ?? '');
    const names = missing.map(nameOf).join(', ');
    const text = gameUtil.getI18nString(langEnum.UI_GROUP_MISSING, names);
    EventMgr.emit(MessageEvent.MESSAGE_TIP, text);
  }

  showDesc(): void {
    this.switchView(this.descView);
  }

  showItems(): void {
    this.switchView(this.itemView);
  }

  private get plants(): readonly number[] {
    const { sugCfg } = this;
    if (!sugCfg) return [];
    // Suggestions and players' line-ups name their plants differently, and the field that is
    // present tells the two types apart.
    return 'zuhe' in sugCfg ? sugCfg.zuhe : sugCfg.plant_bids;
  }

  private get missing(): readonly number[] {
    return this.plants.filter((plant) => !PlantModel.hasPlant(plant));
  }

  private showPlant(build: number, spread: boolean, slot: number): void {
    // A newer build has begun. This one ends without endBuild, which the newer one will reach
    // itself.
    if (build !== this.build) return;
    const bid = this.plants[slot];
    // Past the last plant the build is complete. An empty line-up gets here at slot 0, which hides
    // the items left over from the line-up before.
    if (bid === undefined) {
      this.endBuild();
      return;
    }
    const item = this.combItems[slot] ?? PlantCobItem.create(this.items);
    this.combItems[slot] = item;
    // The item may have been hidden by endBuild when a shorter line-up was shown.
    item.node.active = true;
    item.bindArgs({ bid, click: true });
    // A rebuild can meet an item that is still appearing, and the old tween would go on changing
    // its scale and opacity.
    stopTweens(item.node);
    item.node.opacity = 0;
    // The item stays invisible during the wait, then shrinks into place. Slot 4 waits 0.2 seconds
    // and is done 0.2 seconds later.
    tween(item.node)
      .wait(STEP * slot)
      .set({ scale: 1.4 })
      .to(0.2, { scale: 1, opacity: 255 })
      .start();
    // Both ways carry the same build number on. The deferred one lets a newer build cut in between
    // two slots, while the direct one runs through without a gap.
    if (spread) gameUtil.addLaterCallback(this.showPlant, this, build, spread, slot + 1);
    else this.showPlant(build, spread, slot + 1);
  }

  private showTexts(lineUp: LineUp): void {
    const isSuggested = 'zuhe' in lineUp;
    this.descBtn.active = isSuggested;
    // The score works as a rank here: 1 stands for the best player, who gets the medal.
    const isBest = !isSuggested && lineUp.score === 1;
    this.medal.active = isBest;
    this.desc.node.x = isBest ? BEHIND_MEDAL : LEFT;
    this.pips.x = isSuggested ? 254 : 314;
    if (isSuggested) {
      this.desc.text = textOf(lineUp.name);
      // The first description appears on both pages, as the reason beside the plants and again on
      // the text page.
      this.desc1.text = this.why.text = textOf(lineUp.desc1);
      this.desc2.text = textOf(lineUp.desc2);
      this.showLevel(lineUp.difficulty);
    } else {
      const name = isBest ? langEnum.UI_GROUP_BEST : langEnum.UI_PLANT_DESC01;
      this.desc.text = gameUtil.getI18nString(name, lineUp.score);
      this.why.text = isBest ? gameUtil.getI18nString(langEnum.UI_GROUP_BEST_WHY) : '';
    }
    // The button and the pips match the new line-up at once, even though its plants may be built
    // later.
    this.updateText();
  }

  private endBuild(): void {
    const { plants, sugCfg } = this;
    // After a change from 5 plants to 4, the fifth item is hidden and kept for a later line-up.
    for (const item of this.combItems.slice(plants.length)) item.node.active = false;
    const owned = plants.length - this.missing.length;
    // Players' line-ups are left out. For suggestions the count is stored under their id, and
    // owning all 5 plants for the first time can ask for the red point.
    if (sugCfg && 'zuhe' in sugCfg) LineUpModel.setSuglist(owned, sugCfg.bid);
    // Needed again because items created during this build have not received their highlight yet.
    this.updateText();
  }

  /** The plants are to the left of the text. */
  private switchView(next: Node): void {
    const { view, node } = this;
    // Without this, a page already in view would be told to slide in and out at the same time.
    if (next === view) return;
    this.view = next;
    const toText = next === this.descView;
    // On a quick switch back, both pages may still be moving from the last turn.
    for (const page of [view, next]) stopTweens(page);
    const window = next.parent ?? node;
    // The text comes in from the right as the plants leave to the left, and the way back mirrors
    // this.
    (toText ? TweenUtil.rightIn : TweenUtil.leftIn)(next, TURN, window).start();
    (toText ? TweenUtil.leftOut : TweenUtil.rightOut)(view, TURN, window).start();
  }
}

register({ PlantComb });
