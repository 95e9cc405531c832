import { PoolType } from '../../util/PoolType';
import { addPlantRes } from '../skill/skillResources';
import type { QueueEntry } from '../types';

/** A plant chosen by the server for one of the next calls or merges. */
export class RandomPlantData {
  index = 0;
  bid = 0;
  tid = 0;
  next: RandomPlantData | null = null;

  getType(): PoolType {
    return PoolType.TYPE_PLANT_RANDOM_DATA;
  }

  parse({ index, bid, tid }: QueueEntry): void {
    Object.assign(this, { index, bid, tid });
    addPlantRes(bid);
  }

  unuse(): void {
    this.next = null;
    this.index = this.bid = this.tid = 0;
  }
}
