import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type {
  Item,
  SC12200,
  SC12201,
  SC12202,
  SC12203,
  SC13400,
} from '../../../proto/ProtoMessages';
import { ArenaEvent } from '../arena/ArenaEvent';
import { ACTIVITY_STATUS, ActivityId, ActivityOption, ActivityStatus } from './ActivityEnum';
import { ActivityCEvent, ActivityEvent } from './ActivityEvent';

type Activity = Item<SC13400, 'act_ctrl'>;
type ActivityLists = SC12200['activity_list'];
export type ArenaEntry = Item<Item<SC12200, 'activity_list'>, 'arena'>;

/** The number of plants in a line-up. */
const PICKS = 5;

/** The activities with their cards, the player's run in the arena, and what the operators open and close. */
class Model extends BaseModel {
  /** The contents of the cards. Only the first record counts. */
  activityListDate: ActivityLists = [];
  /** The player's run, by activity. */
  readonly activityDate = new Map<number, SC12201>();
  /** The rewards for wins in the arena, as far as the server has sent them. */
  awards: SC12201['gain_lists'] = [];
  /** By the id of the feature that shows them. */
  readonly activitys = new Map<number, Activity>();
  /** The last option requested, and its activity. */
  option = 0;
  optionId = 0;
  /** The activity whose battle is being searched for or fought; 0 for none. */
  nowActivityId = 0;

  clearData(): void {
    this.activityListDate = [];
    this.awards = [];
    this.activityDate.clear();
    this.activitys.clear();
    this.option = this.optionId = this.nowActivityId = 0;
  }

  /** The arena's entry in the list, and its run. */
  get arenaEntry(): ArenaEntry | undefined {
    return this.activityListDate[0]?.arena[0];
  }

  get arena(): SC12201 | undefined {
    return this.activityDate.get(ActivityId.Arena);
  }

  updateActivityListDate({ activity_list }: SC12200): void {
    this.activityListDate = activity_list;
    if (this.arenaEntry?.status === ACTIVITY_STATUS.NO_OPEN) this.awards = [];
    EventMgr.emit(ActivityEvent.ACTIVITY_UPDATE_LIST);
    if (this.option === ActivityOption.END) this.checkActivityStatus();
  }

  updateArena(record: SC12201): void {
    this.activityDate.set(record.id, record);
    this.awards = record.gain_lists;
    EventMgr.emit(ActivityEvent.ACTIVITY_ENTER_ACTIVITY, record.id);
  }

  updatePlantList({ plant_bids, plants_shows }: SC12202): void {
    if (!this.arena) return;
    Object.assign(this.arena, { plant_bids, plants_shows });
    EventMgr.emit(ArenaEvent.ARENA_UPDATE_FIGHT_PLANT);
  }

  updateArenaAward(gains: SC12203['gain_lists']): void {
    if (this.awards.length === 0) this.awards = gains;
    for (const { gid, get_status } of gains) {
      const gain = this.awards[gid - 1];
      if (gain?.gid === gid) gain.get_status = get_status;
      EventMgr.emit(ArenaEvent.ARENA_GAIN_AWARD, gid, get_status);
    }
  }

  getArenaIsSelectPlant(id: number): boolean {
    const record = this.activityDate.get(id);
    return !!record && record.plant_bids.length < PICKS;
  }

  /** Reports that the run the player has ended is closed, but only once. */
  checkActivityStatus(): void {
    const lists = Object.values(this.activityListDate[0] ?? {});
    const isOver = lists.some(([entry]) => {
      if (!entry || !('status' in entry)) return false;
      return entry.id === this.optionId && entry.status === ACTIVITY_STATUS.NO_OPEN;
    });
    if (!isOver) return;
    this.option = 0;
    EventMgr.emit(ArenaEvent.ARENA_OVER);
  }

  /** Merges changes, or replaces the full set. An empty list removes nothing. */
  updateActivitys(list: readonly Activity[], replaceAll = false): void {
    for (const activity of list.toReversed()) this.updateActivity(activity);
    const present = new Set(list.map(({ id }) => id));
    if (replaceAll && present.size > 0) {
      for (const id of [...this.activitys.keys()].filter((id) => !present.has(id))) {
        this.activitys.delete(id);
        EventMgr.emit(ActivityCEvent.ACTIVITY_REMOVE, id);
      }
    }
    EventMgr.emit(ActivityCEvent.ACTIVITYS_UPDATE);
  }

  getActivity(id: number): Activity | undefined {
    return this.activitys.get(id);
  }

  getStatus(id: number): number {
    return this.activitys.get(id)?.status ?? ActivityStatus.CLOSE;
  }

  isOpen(id: number): boolean {
    return this.getStatus(id) === ActivityStatus.OPEN;
  }

  isClose(id: number): boolean {
    return this.getStatus(id) === ActivityStatus.CLOSE;
  }

  isOpenOrReady(id: number): boolean {
    return this.isOpen(id) || this.getStatus(id) === ActivityStatus.READY;
  }

  private updateActivity(activity: Activity): void {
    const { id } = activity;
    const known = this.activitys.get(id);
    if (known) Object.assign(known, activity);
    else {
      this.activitys.set(id, activity);
      EventMgr.emit(ActivityCEvent.ACTIVITY_ADD, id);
    }
    EventMgr.emit(ActivityCEvent.ON_STATUS_(id), id);
    EventMgr.emit(ActivityCEvent.ON_STATUS, id);
  }
}

export const ActivityModel = new Model();
