/*
 * Shows the arena's card inside whatever layout hosts it, and opens the arena's panel over that
 * layout when the arena's record arrives. The card is drawn from the first record of the model's
 * list, both when the component is enabled and when the list is updated. Card and panel are made
 * when first needed and then reused.
 */
import { Component, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { Arena } from '../arena/Arena';
import { ActivityId } from './ActivityEnum';
import { ActivityEvent } from './ActivityEvent';
import { ActivityModel } from './ActivityModel';
import { ActivitysItem } from './ActivitysItem';

/** The activities' cards alone, for use within another layout. */
export class ActivityListCP extends Component {
  private readonly activityContent = this.bind('activityContent');
  private item: ActivitysItem | null = null;
  private arena: Node | null = null;

  override start(): void {
    EventMgr.on(ActivityEvent.ACTIVITY_UPDATE_LIST, this.updateActivity, this);
    EventMgr.on(ActivityEvent.ACTIVITY_ENTER_ACTIVITY, this.enterActivity, this);
  }

  override onEnable(): void {
    this.updateActivity();
  }

  updateActivity(): void {
    const [lists] = ActivityModel.activityListDate;
    // Until a list has arrived there is nothing to draw, and a hidden content node gets no card.
    if (!lists || !this.activityContent.active) return;
    this.item ??= ActivitysItem.create(this.activityContent);
    this.item.setDate(lists.arena[0]);
  }

  enterActivity(id: number): void {
    if (id !== ActivityId.Arena) return;
    this.arena ??= Arena.create(this.node).node;
    this.arena.active = true;
  }
}

register({ ActivityListCP });
