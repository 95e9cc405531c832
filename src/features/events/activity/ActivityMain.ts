import { Component, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { resLoader } from '../../../core/resLoader';
import { Arena } from '../arena/Arena';
import { ActivityController } from './ActivityController';
import { ActivityId } from './ActivityEnum';
import { ActivityEvent } from './ActivityEvent';
import { ActivityModel } from './ActivityModel';
import { ActivitysItem } from './ActivitysItem';

const PARTS = ['activity/ActivitysItem', 'arena/Arena', 'arena/ArenaItem', 'arena/ArenaAwardItem'];
/** Kinds that have cards. */
const KINDS = ['arena'] as const;

/** The page of the events: all places to go to, or the panel of the one that was entered. */
export class ActivityMain extends Component {
  private readonly titel = this.bind('titel');
  private readonly activityScrollView = this.bind('activityScrollView');
  private readonly content = this.bind('activityScrollView/content');
  private readonly _activityItem = new Map<string, ActivitysItem>();
  private readonly _activityView = new Map<number, Node>();

  override start(): void {
    const urls = PARTS.map((name) => `ui/prefabs/${name}`);
    resLoader.loadArray(urls, () => this.begin());
  }

  /** After a battle of the arena, `activity` names it. */
  updateView(activity?: number): void {
    this.toArena(activity);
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

  /** Who comes from a battle of the arena sees there how his run stands. */
  toArena(activity?: number): void {
    const { nowActivityId } = ActivityModel;
    if (activity !== ActivityId.Arena && nowActivityId !== ActivityId.Arena) return;
    ActivityModel.nowActivityId = 0;
    ActivityController.send12201(ActivityId.Arena);
  }

  enterActivity(id: number): void {
    if (id !== ActivityId.Arena) return;
    const view = this._activityView.get(id) ?? Arena.create(this.node).node;
    this.showPanel(id, view);
  }

  /** The list again. */
  showActvitity(): void {
    this.titel.active = this.activityScrollView.active = true;
  }

  private begin(): void {
    EventMgr.on(ActivityEvent.ACTIVITY_UPDATE_LIST, this.updateView, this);
    EventMgr.on(ActivityEvent.ACTIVITY_ENTER_ACTIVITY, this.enterActivity, this);
    EventMgr.on(ActivityEvent.ACTIVITY_RETURN_LIST, this.showActvitity, this);
    this.updateView();
  }

  private showPanel(id: number, panel: Node): void {
    this._activityView.set(id, panel);
    panel.active = true;
    panel.opacity = 255;
    this.titel.active = this.activityScrollView.active = false;
  }
}

register({ ActivityMain });
