/*
 * Holds the player's stones, keys and chest statuses, and answers which chests can be opened and
 * at what price. The update methods take server messages, store them and emit the event the views
 * listen to. For stones and keys the first message is stored silently, while increases in later
 * ones are also announced as rewards. Prices and readiness aren't stored but worked out on request
 * from configuration and the current counts.
 */
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { EVOLUTION_KEY, FossilBoxStatus, type FossilType } from '../../../dataEnum/FossilEnum';
import type { Item, SC15901, SC15902, SC15903 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { PushEvent } from '../../gains/push/PushEvent';
import { FossilEvent } from './FossilEvent';

export type FossilChest = Item<SC15902, 'unlock_status'>;
type Counts = readonly { readonly key: number; readonly val: number }[];

/** What plants need to evolve: stones, and the chests and keys that supply them. */
class Model extends BaseModel {
  /** The owned stones, by item. */
  readonly fossilArr = new Map<number, number>();
  /** In the order of `FossilType`. */
  fossilStatus: FossilChest[] = [];
  readonly fossilBoxKey = new Map<number, number>();
  /** The first list reports what the player already had; later ones bring gains. */
  initFossil = true;
  initKey = true;

  clearData(): void {
    this.fossilArr.clear();
    this.fossilBoxKey.clear();
    this.fossilStatus = [];
    // Raising both flags again makes the next lists count as a starting stock; otherwise
    // everything in them would be announced as new.
    this.initFossil = this.initKey = true;
  }

  updateFossilArr({ stones }: Pick<SC15901, 'stones'>): void {
    take(this.fossilArr, stones, this.initFossil);
    this.initFossil = false;
    EventMgr.emit(FossilEvent.FOSSIL_UPDATE_DATE);
  }

  updateFossilBoxKey({ evo_chest_keys }: Pick<SC15903, 'evo_chest_keys'>): void {
    take(this.fossilBoxKey, evo_chest_keys, this.initKey, EVOLUTION_KEY);
    this.initKey = false;
    EventMgr.emit(FossilEvent.FOSSIL_UPDATE_BOX_KEY);
  }

  updateFossilStatus({ unlock_status: chests }: Pick<SC15902, 'unlock_status'>): void {
    const held = this.fossilStatus;
    // Compared place by place, which needs the old list and so must happen before it is replaced.
    const changed = chests.some(({ unlock }, i) => unlock !== held[i]?.unlock);
    if (held.length === 0 || changed) EventMgr.emit(FossilEvent.FOSSIL_STATUS_UPDATE_BY_SHOP);
    this.fossilStatus = chests;
    EventMgr.emit(FossilEvent.FOSSIL_UPDATE_STATUS);
  }

  getFossilByBid(stone: number): number {
    if (!EDataUtil.getItemEData(stone)) this.note('没有该进化石bid:', stone);
    return this.fossilArr.get(stone) ?? 0;
  }

  getFossilType(type: FossilType): FossilBoxStatus | undefined {
    // Types start at 1, so type 2 reads index 1. Type 0 reads index -1 and gives undefined, which
    // equals none of the statuses.
    const chest = this.fossilStatus[type - 1];
    if (!chest) this.note('没有该类型的进化石类型type:', type);
    return chest?.unlock;
  }

  getFossilBoxKeyByBoxType(key: number): number {
    return this.fossilBoxKey.get(key) ?? 0;
  }

  /** The price of a chest in keys. */
  getPrice(chest: number): number {
    // The amount is the second value of the first cost entry, so an entry of [key, 3] gives 3.
    // Missing data gives 0, a price that any count of keys meets.
    return EDataUtil.getChestEData(chest)?.cost_key[0]?.[1] ?? 0;
  }

  canOpen({ chest_id, unlock }: FossilChest): boolean {
    const keys = this.getFossilBoxKeyByBoxType(EVOLUTION_KEY);
    return unlock === FossilBoxStatus.Unlock && keys >= this.getPrice(chest_id);
  }

  /** How many chests can be opened now. */
  getOpenNum(): number {
    return this.fossilStatus.filter((chest) => this.canOpen(chest)).length;
  }

  getFossilStatusDate(): FossilChest[] {
    // Sorts the stored array itself and not a copy, so getFossilType and updateFossilStatus then
    // index this order as well. Chest ids therefore have to rise with the type.
    return this.fossilStatus.sort((a, b) => a.chest_id - b.chest_id);
  }
}

/** Stores new counts and shows the increases as gains, under `shown` if given. */
function take(held: Map<number, number>, list: Counts, silent: boolean, shown?: number): void {
  for (const { key, val } of list) {
    const cur = held.get(key);
    // With 2 held and 5 reported, a gain goes out with cur 2 and num 5; a fall from 5 to 2 is only
    // stored. Entries that the list leaves out keep their old count.
    if (!silent && (cur === undefined || cur < val)) {
      EventMgr.emit(PushEvent.PUSH_REWARD, { bid: shown ?? key, cur: cur ?? 0, num: val });
    }
    held.set(key, val);
  }
}

export const FossilModel = new Model();
