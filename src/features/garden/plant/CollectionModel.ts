import { log } from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Row } from '../../../dataEnum/tables';
import type { Item, SC10500 } from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { PushEvent } from '../../gains/push/PushEvent';
import { PlantEvent } from './PlantEvent';
import type { Level } from './plantAttributes';

/** The id of a group or of any of its levels, as a number or text. */
type PlantId = number | string;

/** An owned plant: its current level, its remaining cards, and whether it has evolved. */
interface OwnedPlant {
  bid: number;
  num: number;
  evolved: number;
  /** Gained since the last full list, and not looked at yet. */
  new?: boolean;
}

/** The previous count in the gain of a new plant. */
const NEW = -1;

/** Without an id, the table would return all its rows. */
const rowOf = (plant: PlantId | Level): Level | undefined =>
  plant ? EDataUtil.getPlantEData(plant) : undefined;

const byQuality = (a: number, b: number) =>
  (rowOf(a)?.quality ?? 0) - (rowOf(b)?.quality ?? 0) || a - b;

/** The plants that the player owns, each at its current level. */
class Model extends BaseModel {
  /** By group, which is also the id of the plant's first level. */
  readonly plants2 = new Map<number, OwnedPlant>();

  clearData(): void {
    this.plants2.clear();
  }

  /** How many plants the player owns. */
  get num(): number {
    return this.plants2.size;
  }

  /** How many plants the collection shows, owned or not. */
  get count(): number {
    return this.num + this.getNotCollectPlants().length;
  }

  setPlants(plants: readonly Item<SC10500, 'plants'>[]): void {
    this.plants2.clear();
    for (const { bid, num, evolved } of plants) {
      const group = rowOf(bid)?.group;
      if (group === undefined) {
        log.error('An owned plant is not in the data', bid);
        continue;
      }
      const known = this.plants2.get(group);
      if (known) log.error('A plant is owned twice', known.bid, bid);
      this.plants2.set(group, { bid, num, evolved });
    }
  }

  /** With `push`, an increase in cards is shown as a gain. */
  updatePlant(bid: number, num: number, push = true): void {
    const group = rowOf(bid)?.group;
    if (group === undefined) return;
    const known = this.plants2.get(group);
    const cur = known?.num ?? NEW;
    if (known) Object.assign(known, { bid, num });
    else this.plants2.set(group, { bid, num, evolved: 0, new: true });
    EventMgr.emit(known ? PlantEvent.UPDATE_PLANT : PlantEvent.ACTIVE_PLANT, group);
    if (push && (!known || num > cur)) EventMgr.emit(PushEvent.PUSH_REWARD, { bid, cur, num });
  }

  /** The player has looked at the plant. */
  markSeen(group: number): void {
    const plant = this.plants2.get(group);
    if (!plant?.new) return;
    plant.new = false;
    EventMgr.emit(PlantEvent.UPDATE_PLANT, group);
  }

  /** The plant has evolved. */
  updatePlantUp(bid: number): void {
    const group = rowOf(bid)?.group;
    const plant = group && this.plants2.get(group);
    if (!plant) return;
    plant.evolved = 1;
    uiManager.open(UIID.UIPlantUpgrade, { bid: group, new_bid: group });
    EventMgr.emit(PlantEvent.UPDATE_PLANT, group);
  }

  getPlant(plant: PlantId): OwnedPlant | undefined {
    return this.plants2.get(Number(plant)) ?? this.plants2.get(rowOf(plant)?.group ?? 0);
  }

  hasPlant(plant: PlantId): boolean {
    return this.getPlant(plant) !== undefined;
  }

  getPlantNum(plant: PlantId): number {
    return this.getPlant(plant)?.num ?? 0;
  }

  isActive(plant: PlantId): boolean {
    return rowOf(plant) !== undefined && this.hasPlant(plant);
  }

  isEvolved(plant: PlantId, _byPlantId = false): boolean {
    return this.getPlant(plant)?.evolved === 1;
  }

  levMax(plant: PlantId | Level): boolean {
    return !rowOf(plant)?.next_bid;
  }

  /** Whether there are enough cards for the next level. The server checks the gold. */
  canUpgrade(plant: PlantId | Level): boolean {
    const row = rowOf(plant);
    const next = row?.next_bid && rowOf(row.next_bid);
    const owned = row && this.getPlant(row.group);
    return !!next && !!owned && owned.num >= next.up_lev_card;
  }

  /** How many plants can be upgraded. */
  getRPNum(): number {
    return [...this.plants2.values()].filter(({ bid }) => this.canUpgrade(bid)).length;
  }

  /** The owned groups, lowest quality first. */
  getCollectGroups(): number[] {
    const owned = [...this.plants2].sort(([, a], [, b]) => byQuality(a.bid, b.bid));
    return owned.map(([group]) => group);
  }

  getNextCollectGroup(group: PlantId): number | undefined {
    return this.neighbour(group, 1);
  }

  getLastCollectGroup(group: PlantId): number | undefined {
    return this.neighbour(group, -1);
  }

  /** The first levels of the listed plants that the player doesn't own. */
  getNotCollectPlants(): number[] {
    const groups: Record<string, number[]> = EDataUtil.getPlantGroupEData() ?? {};
    return Object.entries(groups)
      .filter(([group]) => !this.hasPlant(group) && rowOf(group)?.inactive_show)
      .flatMap(([, levels]) => levels.slice(0, 1))
      .sort(byQuality);
  }

  /** Where the plant can be found. */
  getComeCfg(plant: PlantId): Row<'PlantsugEData', 'PlantsugPlantEData'> | undefined {
    const group = rowOf(plant)?.group;
    return group ? EDataUtil.getPlantsugPlantEData(group) : undefined;
  }

  private neighbour(group: PlantId, step: 1 | -1): number | undefined {
    const groups = this.getCollectGroups();
    const place = groups.indexOf(Number(group));
    return place < 0 ? undefined : groups[(place + step + groups.length) % groups.length];
  }
}

export const CollectionModel = new Model();
