import { Label, log, register, Sprite, Toggle, type TouchEvent } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { ActionQueue } from '../../../ui/components/ActionQueue';
import { FlyIcons } from '../../../ui/components/FlyIcons';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import type { Id } from '../../../util/data/reader';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { MainRoleInfo } from '../../main/main/MainRoleInfo';
import { PlantController } from './PlantController';
import { PlantEvent } from './PlantEvent';
import { PlantEvolutionPanel } from './PlantEvolutionPanel';
import { PlantExpItem } from './PlantExpItem';
import { PlantItem } from './PlantItem';
import { PlantModel } from './PlantModel';
import { PlantTipPages } from './PlantTipPages';
import { PlantUpgradePanel } from './PlantUpgradePanel';
import { type Attribute, attributesOf, type FightingCard, type Level } from './plantAttributes';

interface PlantTipArgs {
  /** The id of any of the plant's levels. */
  readonly bid?: Id;
  /** Only for an owned plant, which is then shown at its current level. */
  readonly group?: Id;
  /** Shows arrows that page through the collection. */
  readonly direction?: boolean;
  /** The card the plant fights with in this battle, and how often it has been merged. */
  readonly card?: FightingCard | null;
  readonly merged?: number;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIPlantTip]: PlantTipArgs;
  }
}

/** The tabs. */
export const PlantEvolution = { Base: 0, Evolution: 1 } as const;
export type PlantEvolution = (typeof PlantEvolution)[keyof typeof PlantEvolution];

/** The scale of a card that isn't owned; one with a level is larger as it is. */
const PLAIN_SCALE = 1.4;

const words = (key: string) => gameUtil.getI18nConfigString(key) ?? '';

/** Everything about one plant: what it can do, and how to improve it. */
export class PlantTipView extends BaseView {
  private readonly plantName = this.bind('plantName', Label);
  private readonly rarity = this.bind('rarity', Label);
  private readonly desc = this.bind('desc', Label);
  private readonly itemNode = this.bind('itemNode');
  private readonly arrows = [this.bind('left'), this.bind('right')];
  private readonly sourceBtn = this.bind('sourceBtn');
  private readonly tabs = this.bind('tabs');
  private readonly baseTab = this.bind('tabs/base', Toggle);
  private readonly synthesisTitleNode = this.bind('synthesisTitleNode');
  private readonly pages = this.bind('pages', PlantTipPages);
  private readonly reward = this.bind('reward');
  private readonly rewardIcon = this.bind('reward/icon', Sprite);
  private readonly rewardNum = this.bind('reward/num', Label);
  private readonly upgradePanel = this.bind('upgradePanel', PlantUpgradePanel);
  private readonly evolutionPanel = this.bind('evolutionPanel', PlantEvolutionPanel);
  private readonly findBtn = this.bind('findBtn');
  /** The card for a plant that isn't owned, and the one for an owned plant. */
  private item: PlantItem | null = null;
  private expItem: PlantExpItem | null = null;
  private args = { bid: 0, group: 0, direction: false };
  private _isEvolved = false;
  private _nowPaging: PlantEvolution = PlantEvolution.Base;

  private get isOwned(): boolean {
    return this.args.group > 0;
  }

  /** Whether the player is looking at the effect of evolving. */
  private get isEvolving(): boolean {
    return this._nowPaging === PlantEvolution.Evolution && this.isOwned;
  }

  override onOpen(_previous: number, args: PlantTipArgs): void {
    const { bid = 0, group = 0, direction = false } = args;
    this.args = { bid: Number(bid), group: Number(group), direction };
    PlantModel.markSeen(this.args.group);
    this.fixBid();
    this.showForm();
    this.updateView();
    EventMgr.on(PlantEvent.UPDATE_PLANT, this.updataPlant, this);
    // After a lost connection: the answer to an upgrade may have been lost with it.
    EventMgr.on(PlantEvent.UPDATE_PLANTS, this.refresh, this);
  }

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_PLANT_WINDOW));
    // There is no main view in battle.
    const info = uiManager.getUI(UIID.UIMain)?.node.getComponentInChildren(MainRoleInfo);
    if (!info) return;
    const fly = this.node.addComponent(FlyIcons);
    fly.target = info.levNode;
    fly.look = this.rewardIcon;
    fly.from = this.node;
    EventMgr.on(PlantEvent.FlyExp, () => fly.fly(), this);
  }

  /** Shows an owned plant at its current level. */
  fixBid(): void {
    const { args } = this;
    const owned = args.group ? PlantModel.getPlant(args.group) : undefined;
    if (args.group && !owned) {
      log.error('The window shows a plant that is not owned', args.group);
      args.group = 0;
    }
    if (owned) args.bid = owned.bid;
    this._isEvolved = owned?.evolved === 1;
  }

  /** Spread over several frames; the rest of an earlier call is dropped. */
  updateView(): void {
    const row = EDataUtil.getPlantEData(this.args.bid);
    if (!row) {
      log.error('There is no such plant', this.args.bid);
      return;
    }
    const next = row.next_bid ? EDataUtil.getPlantEData(row.next_bid) : undefined;
    this.pages.toFirstPage();
    const frame = ActionQueue.get(this);
    frame.clear();
    frame.addAction(() => this.showWords(row));
    frame.addAction(() => this.showCard());
    frame.addAction(() => this.showReward(next ? next.exp - row.exp : 0));
    frame.addAction(() => this.showPanel(row, next));
    this.pages.show(row, this._isEvolved, this.targetOf(row, next), frame);
  }

  updataPlant(group: Id): void {
    if (Number(group) === this.args.group) this.refresh();
  }

  clickLeft(): void {
    this.browse(PlantModel.getNextCollectGroup(this.args.group));
  }

  clickRight(): void {
    this.browse(PlantModel.getLastCollectGroup(this.args.group));
  }

  /** A tap on a tab. */
  selectMenu(_event: TouchEvent, index: PlantEvolution): void {
    if (index === this._nowPaging) return;
    this._nowPaging = index;
    this.updateView();
  }

  upgradePlant(): void {
    PlantController.plantUpgrade(this.args.bid);
  }

  usePlant(): void {
    PlantController.plantUse({ ...this.args });
    this.close();
  }

  showSource(): void {
    uiManager.open(UIID.UIPlantSource, { bid: this.args.bid, num: 1 });
  }

  private browse(group: number | undefined): void {
    if (!group) return;
    PlantModel.markSeen(group);
    Object.assign(this.args, { group, bid: group });
    this.refresh();
  }

  private refresh(): void {
    const before = this._isEvolved;
    this.fixBid();
    if (this._isEvolved !== before) this.showForm();
    this.updateView();
  }

  /** An evolved plant has a title instead of the tabs. */
  private showForm(): void {
    this._nowPaging = PlantEvolution.Base;
    this.baseTab.checked = true;
    this.tabs.active = !this._isEvolved;
    this.synthesisTitleNode.active = this._isEvolved;
  }

  private showWords(row: Level): void {
    const quality = EDataUtil.getQualityEData(row.quality);
    this.plantName.text = words(row.name);
    this.rarity.text = quality ? words(quality.name) : '';
    if (quality) this.rarity.node.color = quality.color;
    this.desc.text = words(this._isEvolved || this.isEvolving ? row.evo_desc1 : row.desc);
    for (const arrow of this.arrows) arrow.active = this.args.direction;
  }

  private showCard(): void {
    const { bid, group } = this.args;
    if (this.isOwned) {
      this.expItem ??= PlantExpItem.create(this.itemNode);
      this.expItem.bindArgs({ bid, group });
    } else {
      this.item ??= PlantItem.create(this.itemNode);
      this.item.node.scale = PLAIN_SCALE;
      this.item.bindArgs({ bid });
    }
    if (this.expItem) this.expItem.node.active = this.isOwned;
    if (this.item) this.item.node.active = !this.isOwned;
  }

  /** The attributes to compare with: those of the evolved form, or of the next level. */
  private targetOf(row: Level, next: Level | undefined): Attribute[] {
    if (this._nowPaging === PlantEvolution.Evolution) return attributesOf(row, true);
    return next ? attributesOf(next, this._isEvolved) : [];
  }

  private showPanel(row: Level, next: Level | undefined): void {
    const { isOwned, isEvolving } = this;
    this.upgradePanel.node.active = isOwned && !isEvolving;
    this.evolutionPanel.node.active = isEvolving;
    this.findBtn.active = !isOwned;
    this.sourceBtn.active = isOwned;
    if (isEvolving) this.evolutionPanel.show(row);
    else if (isOwned) {
      const isInDeck = PlantModel.isInDeck(this.args.group);
      this.upgradePanel.show(next, PlantModel.canUpgrade(row), isInDeck);
    }
  }

  /** Each level of a plant gives the player experience. */
  private showReward(exp: number): void {
    this.reward.active = exp > 0 && !this.isEvolving;
    EDataUtil.setItemSpriteFrame(this.rewardIcon, EDataUtil.getPlantStaticEData('exp'));
    this.rewardNum.text = `+${exp}`;
  }
}

register({ PlantTipView });
