import { BaseModel } from '../../../core/BaseModel';
import type { Item, SC13400 } from '../../../proto/ProtoMessages';
import { ActivityStatus } from './ActivityEnum';

type Activity = Item<SC13400, 'act_ctrl'>;

/** The activities that the operators open and close. */
class Model extends BaseModel {
  /** By the id of the feature that shows them. */
  readonly activitys = new Map<number, Pick<Activity, 'id' | 'status'>>();
  /** The activity for which a match is sought; 0 for none. */
  nowActivityId = 0;

  clearData(): void {
    this.activitys.clear();
    this.nowActivityId = 0;
  }

  isOpen(id: number): boolean {
    return this.activitys.get(id)?.status === ActivityStatus.OPEN;
  }
}

export const ActivityModel = new Model();
