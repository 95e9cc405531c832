/*
 * Builds the contents of the fight page and hides or restores them around a search for a match.
 * `start` loads the prefabs for icons and chests independently of each other, and each callback
 * then creates its items from the models. A search begins with `doPreThings`, which remembers the
 * pressed node and its place and fades the panel out; `reset` undoes this. Between the two,
 * `_selectNode` is set, and the surrounding view reads it as the sign that a search is going on.
 * Animations for arrivals go through `playArrivals`, which holds them back until the icons exist
 * and the fight page is selected.
 */
import {
  Component,
  clock,
  type Node,
  register,
  stopTweens,
  type TouchEvent,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { loadSurely } from '../../../core/loadSurely';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { isShieldUI } from '../../../ui/isShieldUI';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { BreakPreLoadType, gameUtil } from '../../../util/gameUtil';
import { AttentionModel } from '../../common/attention/AttentionModel';
import { ModModel } from '../../common/unlocks/ModModel';
import { MainItemPos, MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';
import { MainItemCP } from '../../main/main/MainItemCP';
import { MainModel } from '../../main/main/MainModel';
import { CHEST_PREFAB, FightBoxCP } from '../fightBox/FightBoxCP';
import { FightBoxEvent } from '../fightBox/FightBoxEvent';
import { FightBoxModel } from '../fightBox/FightBoxModel';
import { loadPart } from './loadPart';
import { lockMode } from './lockMode';
import { TeamButton } from './TeamButton';

/** Below the panel's own contents. */
const BEHIND = -1;

/** Everything on the fight page: the ways into battle, the chests, the features' icons. */
export class FightMainPanel extends Component {
  readonly rightItemsNode = this.bind('rightItemsNode');
  readonly leftItemsNode = this.bind('leftItemsNode');
  readonly leftTopItems = this.bind('leftTopItems');
  readonly fightNode = this.bind('fightNode');
  readonly teamNode = this.bind('teamNode', TeamButton);
  private readonly boxLayout = this.bind('boxLayout');
  private readonly board = this.bind('board');
  /** The features' icons by `CliModIndex`. */
  readonly mainItems = new Map<CliModIndex | undefined, MainItemCP>();
  /**
   * The chest at index i shows entry i of `boxData`. The list doesn't shrink: surplus chests are
   * hidden and used again.
   */
  readonly fightBoxItem: FightBoxCP[] = [];
  /**
   * Becomes true once `initMainItems` has passed the last entry.
   */
  private _itemInit = false;
  private _selectNode: Node | null = null;
  /**
   * Where the pressed node stood, copied as numbers so that moving the node during the search
   * doesn't change them.
   */
  private selectPlace = { x: 0, y: 0 };

  override start(): void {
    gameUtil.setIsLoading(true, BreakPreLoadType.INIT);
    EventMgr.on(MainEvent.SHOW_TEAM_DESC, this.showTeamDesc, this);
    EventMgr.on(MainEvent.MAIN_FREE, this.playArrivals, this);
    EventMgr.on(MainEvent.ARRIVAL, this.playArrivals, this);
    gameUtil.addLaterCallback(lockMode, this, this.teamNode.node, CliModIndex.TEAM);
    loadSurely('ui/prefabs/main/MainItem', this, () => {
      this.initMainItems();
      // The upper part is requested from the callback of the trophies, so the two load one after
      // the other.
      this.loadIntgraldView(() => this.loadTopView(() => {}));
      gameUtil.setIsLoading(false, BreakPreLoadType.INIT);
    });
    // The chest listeners are added only here because `initFightBox` creates chests from this
    // prefab. The direct call then shows data that arrived before the listeners did.
    loadSurely(CHEST_PREFAB, this, () => {
      EventMgr.on(FightBoxEvent.FightBoxUpdateData, this.initFightBox, this);
      EventMgr.on(FightBoxEvent.FightBoxTip, this.fightBoxTip, this);
      this.initFightBox();
    });
  }

  override onEnable(): void {
    // Leaves the page a second before anything plays. `onDisable` cancels the call if the page
    // goes away sooner.
    this.scheduleOnce(this.playArrivals, 1);
  }

  override onDisable(): void {
    this.unschedule(this.playArrivals);
  }

  override update(): void {
    // The turns of the attention marks are driven from this component with the engine's clock.
    AttentionModel.turns.update(clock.now);
  }

  /** The search for a match begins: hides the page. Returns the pressed node. */
  doPreThings(event?: TouchEvent): Node {
    // Without an event, the cover of the team button stands in as the pressed node.
    const pressed = event?.currentTarget ?? this.teamNode.teamCDNode;
    this._selectNode = pressed;
    this.selectPlace = { x: pressed.x, y: pressed.y };
    this.doTween(0);
    return pressed;
  }

  getSelectNode(): Node | null {
    return this._selectNode;
  }

  doTween(opacity: number, done?: () => void, duration = 0.5): void {
    // A fade still running would otherwise change the opacity along with the new one.
    stopTweens(this.node);
    tween(this.node)
      .to(duration, { opacity })
      .call(() => done?.())
      .start();
  }

  /** Restores the page after the search. Chests won in the meantime fly in. */
  reset(): void {
    // Cancelling first restarts the delay, so arrivals play one second after the latest reset and
    // not at a time left over from `onEnable`.
    this.unschedule(this.playArrivals);
    this.scheduleOnce(this.playArrivals, 1);
    stopTweens(this.node);
    // Set directly and after stopping the tweens, since a fade to 0 may have been cut short at
    // some value in between.
    this.node.opacity = 255;
    this._selectNode?.setPosition(this.selectPlace.x, this.selectPlace.y);
    // Clearing this lets the next search begin, because the view refuses one while a node is
    // selected.
    this._selectNode = null;
    // Without chest nodes, as before their prefab has loaded, there is nothing to show the won
    // chests on.
    if (this.fightBoxItem.length > 0) FightBoxModel.showWon();
  }

  showTeamDesc(): void {
    this.explain(this.teamNode.node, gameUtil.getI18nString(langEnum.UI_CARD_BOX_DESC));
  }

  fightBoxTip(): void {
    this.explain(this.fightNode, gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_TIP_DESC));
  }

  /** One icon per frame, or all at once. */
  initMainItems(spread = true, index = 0): void {
    // The method calls itself with the next index. Running past the end of the list is what
    // finishes the work, and an empty list finishes at once.
    const item = MainModel.mainItems[index];
    if (!item) {
      this._itemInit = true;
      this.playArrivals();
      return;
    }
    // Despite the declared type this can be undefined, for an item whose `posType` has no column
    // here. Such items and shielded ones are skipped, but counting goes on.
    const column = this.columns[item.posType];
    if (column && !isShieldUI(item.id)) {
      const icon = MainItemCP.create(column);
      icon.node.name = String(item.index);
      // The list index sets the order, so a skipped item leaves a gap and the others keep their
      // sequence. Whole numbers leave room for a part placed at 0.5, between the items 0 and 1.
      icon.node.z = index;
      icon.bindItem(item);
      this.mainItems.set(item.index, icon);
    }
    if (spread) gameUtil.addLaterCallback(this.initMainItems, this, spread, index + 1);
    else this.initMainItems(spread, index + 1);
  }

  initFightBox(): void {
    const { boxData } = FightBoxModel;
    for (const [i, data] of boxData.entries()) {
      // `chest_pos` is used only when the chest is created; later calls reuse the node and pass it
      // new data.
      const slot = this.fightBoxItem[i] ?? FightBoxCP.create(this.boxLayout, data.chest_pos);
      this.fightBoxItem[i] = slot;
      slot.node.active = true;
      slot.initData(data);
    }
    // With four chests created and two entries left, `slice(2)` yields the last two, which are
    // hidden. The loop above makes them active again when entries return.
    for (const slot of this.fightBoxItem.slice(boxData.length)) slot.node.active = false;
  }

  /** Loads the player's trophies. */
  loadIntgraldView(done: () => void): void {
    loadPart('ui/prefabs/fightMain/IntegraldNode', this.node, BEHIND, done);
  }

  /** Loads the chests of tasks and co-op battles. */
  loadTopView(done: () => void): void {
    loadPart('ui/prefabs/fightMain/FightTopNode', this.board, 0, done);
  }

  private get columns(): Readonly<Record<number, Node>> {
    return {
      [MainItemPos.Right]: this.rightItemsNode,
      [MainItemPos.Left]: this.leftItemsNode,
      [MainItemPos.LeftTop]: this.leftTopItems,
    };
  }

  private explain(node: Node, desc: string): void {
    uiManager.open(UIID.UIDescTip, { node, desc });
  }

  /**
   * An arrow function kept in a field, so `schedule` and `unschedule` get the same function and
   * `this` stays bound.
   */
  private readonly playArrivals = (): void => {
    if (this._itemInit && MainModel.menuID === MainMenuID.Fight) ModModel.tryPlayAnim();
  };
}

register({ FightMainPanel });
