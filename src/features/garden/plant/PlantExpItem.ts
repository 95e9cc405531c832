import { Component, Label, type Node, ProgressBar, register, Sprite } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { progressOf, showProgress } from './LevelProgress';
import { PlantEvent } from './PlantEvent';
import { type PlantCard, PlantItem } from './PlantItem';
import { PlantModel } from './PlantModel';

const PREFAB = 'ui/prefabs/plant/PlantExpItem';

/** An owned plant with its level and the cards for the next one. It keeps itself up to date. */
export class PlantExpItem extends Component {
  static readonly guideChecks = ['isNext'];

  readonly itemNode = this.bind('itemNode');
  readonly bg = this.bind('bg', Sprite);
  readonly lev = this.bind('lev', Label);
  readonly expBar = this.bind('expBar', ProgressBar);
  readonly progress = this.bind('progress', Label);
  readonly arrow = this.bind('arrow', Sprite);
  readonly lit = this.bind('lit');
  readonly flash = this.bind('flash');
  readonly new = this.bind('new');
  private item: PlantItem | null = null;
  args: PlantCard | null = null;

  /** The plant page loads the prefab. */
  static create(parent?: Node | null): PlantExpItem {
    return makeCell(PlantExpItem, PREFAB, parent);
  }

  /** Draws in one of the next frames, so that a deck's cards don't all appear in the same one. */
  bindArgs(args: PlantCard): void {
    this.args = args;
    EventMgr.on(PlantEvent.UPDATE_PLANT, this.updatePlant, this);
    const touch = UITouchListener.get(this.node);
    touch.enableScale = false;
    touch.enabled = !!args.click;
    if (args.click) touch.on('end', this.click, this, true);
    else touch.off('end');
    // The inner card leaves touches to this one, and the plant's window can page through the
    // others.
    args.click = false;
    args.direction = true;
    this.fixBid();
    gameUtil.addLaterCallback(this.updateView, this);
  }

  updateView(): void {
    const { args } = this;
    if (!args) return;
    this.item ??= PlantItem.create(this.itemNode);
    this.item.setType(true);
    this.item.bindArgs(args, false);
    const progress = progressOf(args.bid ?? 0);
    if (!progress) return;
    this.lev.text = progress.level;
    this.progress.text = progress.cards;
    this.lit.active = progress.isReady;
    this.flash.active = progress.isReady && !Config.IsXYX;
    showProgress(progress, this.expBar, this.arrow);
  }

  /** Switches to the group's current level. */
  fixBid(): void {
    const { args } = this;
    const owned = args?.group ? PlantModel.getPlant(args.group) : undefined;
    if (args && owned) args.bid = owned.bid;
    this.new.active = !!owned?.new;
  }

  canUp(): boolean {
    return this.node.active && !!this.args?.bid && PlantModel.canUpgrade(this.args.bid);
  }

  /** Whether to strengthen the deck here: the plant can level up, or no plant of the deck can. */
  isNext(): boolean {
    const canUpgrade = (group: string | number | undefined) =>
      !!group && PlantModel.canUpgrade(PlantModel.getPlant(group)?.bid ?? group);
    const deck = PlantModel.getGroups(PlantModel.groupID) ?? [];
    return canUpgrade(this.args?.group) || !deck.some(canUpgrade);
  }

  click(): void {
    if (this.args) uiManager.open(UIID.UIPlantTip, this.args);
  }

  private updatePlant(group: number): void {
    if (group !== Number(this.args?.group)) return;
    this.fixBid();
    this.updateView();
  }
}

register({ PlantExpItem });
