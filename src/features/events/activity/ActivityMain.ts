/*
 * Switches the events' page between its list of places and one open panel. Nothing is wired until
 * the prefabs are loaded; from then on, a list update first checks whether the player is back from
 * a battle, then redraws the cards. Entering the arena is a round trip: the request goes out, the
 * answer is stored in the model, and the event that follows opens the panel here. Panels are kept
 * by id and reused, and opening one hides the others.
 */
import { Component, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { loadAllSurely } from '../../../core/loadSurely';
import { ActivityType } from '../../../dataEnum/ActivityEDataEnum';
import { kindOf } from '../../../rules/battleKinds';
import { makeCell } from '../../../ui/makeCell';
import { UIEvent } from '../../../ui/UIEvent';
import { UIID } from '../../../ui/UIID';
import { MainEvent } from '../../main/main/MainEvent';
import { Arena } from '../arena/Arena';
import { UnionDungeonModel } from '../unionDungeon/UnionDungeonModel';
import { UnionDungeonView } from '../unionDungeon/UnionDungeonView';
import { ActivityController } from './ActivityController';
import { ActivityId } from './ActivityEnum';
import { ActivityEvent } from './ActivityEvent';
import { ActivityModel } from './ActivityModel';
import { ActivitysItem } from './ActivitysItem';
import { approach, fadeIn } from './approach';

const PARTS = [
  'activity/ActivitysItem',
  'arena/Arena',
  'arena/ArenaItem',
  'arena/ArenaAwardItem',
  'unionDungeon/UnionDungeon',
].map((name) => `ui/prefabs/${name}`);
const makeDungeon = (parent: Node) =>
  makeCell(UnionDungeonView, 'ui/prefabs/unionDungeon/UnionDungeon', parent);
/** Kinds that have cards. */
const KINDS = ['arena'] as const;

/** The events' page: the list of places, or the panel of the one the player has entered. */
export class ActivityMain extends Component {
  private readonly titel = this.bind('titel');
  private readonly activityScrollView = this.bind('activityScrollView');
  private readonly ground = this.bind('ground');
  private readonly content = this.bind('activityScrollView/content');
  private readonly dungeon = this.bind('activityScrollView/dungeon');
  private readonly adventure = this.bind('activityScrollView/risk');
  private readonly _activityItem = new Map<string, ActivitysItem>();
  private readonly _activityView = new Map<number, Node>();

  override start(): void {
    // The listeners wait for the prefabs too, because a list event makes cards and an enter event
    // makes a panel.
    loadAllSurely(PARTS, this, () => this.begin());
  }

  updateView(): void {
    this.toArena();
    this.toDungeon();
    this.updateActivity();
  }

  updateActivity(): void {
    const [lists] = ActivityModel.activityListDate;
    if (!lists) return;
    for (const kind of KINDS) {
      const item = this._activityItem.get(kind) ?? ActivitysItem.create(this.content);
      this._activityItem.set(kind, item);
      item.setDate(lists[kind][0]);
    }
  }

  /**
   * After an arena battle, the player returns to the arena and sees the state of their run,
   * whatever was lost with the connection.
   */
  toArena(): void {
    const isBack = ActivityModel.nowActivityId === ActivityId.Arena;
    if (!isBack && !this.isArenaOld()) return;
    // Cleared before the request, so that one return from battle is handled once and later list
    // updates don't ask again on its account.
    ActivityModel.nowActivityId = 0;
    ActivityController.send12201(ActivityId.Arena);
  }

  /** The same for the unions' dungeon, unless the player has left their union meanwhile. */
  private toDungeon(): void {
    const { nowActivityId: battle } = ActivityModel;
    if (kindOf(battle).form !== 'dungeon') return;
    ActivityModel.nowActivityId = 0;
    // No record is requested first, unlike for the arena: the panel opens at once.
    if (UnionDungeonModel.isMember) this.enterActivity(battle);
  }

  enterActivity(id: number): void {
    // `Arena.create` is taken off its class and called without it as `this`, so it must not rely
    // on `this`.
    const make = id === ActivityId.Arena ? Arena.create : makeDungeon;
    // Both dungeons share one panel.
    const key = id === ActivityId.Arena ? id : ActivityType.UNION_DUNG;
    for (const [other, view] of this._activityView) if (other !== key) view.active = false;
    this.showPanel(key, this._activityView.get(key) ?? make(this.node).node);
  }

  /** Shows the list again. */
  showActvitity(): void {
    this.titel.active = this.activityScrollView.active = true;
  }

  /** Whether the open panel's wins or losses differ from the list's. */
  private isArenaOld(): boolean {
    const { arena, arenaEntry } = ActivityModel;
    if (!this._activityView.get(ActivityId.Arena)?.active || !arena || !arenaEntry) return false;
    const { show_loss, show_win } = arenaEntry;
    // Status 0 means there is no paid run to compare. If the panel's record has 2 wins and the
    // list has 3, the record is requested again, and its answer replaces the stored one.
    return arenaEntry.status > 0 && (show_win !== arena.show_win || show_loss !== arena.show_loss);
  }

  private begin(): void {
    EventMgr.on(ActivityEvent.ACTIVITY_UPDATE_LIST, this.updateView, this);
    // A jump may lead from the arena's result to another page.
    EventMgr.on(MainEvent.MAIN_INIT, this.toArena, this);
    EventMgr.on(ActivityEvent.ACTIVITY_ENTER_ACTIVITY, this.enterActivity, this);
    EventMgr.on(ActivityEvent.ACTIVITY_RETURN_LIST, this.showActvitity, this);
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UIRiskMain), () => this.approach(this.adventure), this);
    this.updateView();
  }

  private showPanel(id: number, panel: Node): void {
    const { activityScrollView: list, content, dungeon, titel } = this;
    this._activityView.set(id, panel);
    panel.active = true;
    // A panel opened while the list is already hidden doesn't fade in, so it needs full opacity
    // here. Otherwise `fadeIn` starts it again from 0.
    panel.opacity = 255;
    // The title's visibility tells whether the list is showing. The title goes at once, but the
    // list stays until the zoom ends. Reading `titel.active` only then keeps the list visible if
    // the player has returned to it in the meantime.
    if (titel.active) {
      fadeIn(panel);
      this.approach(id === ActivityId.Arena ? content : dungeon, () => {
        list.active = titel.active;
      });
    }
    titel.active = false;
  }

  private approach(place: Node, onEnd?: () => void): void {
    // Inside this method, the bare name is the imported function. It runs `onEnd` once, with the
    // last part, so the scroll view finishes before the list is hidden.
    approach([this.ground, this.activityScrollView], place, onEnd);
  }
}

register({ ActivityMain });
