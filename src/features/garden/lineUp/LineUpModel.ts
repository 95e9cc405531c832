import { storage } from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Row } from '../../../dataEnum/tables';
import type { Item, SC12900 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { CollectionModel } from '../plant/CollectionModel';
import { EPlantPosType } from '../plant/PlantEnum';
import { PlantEvent } from '../plant/PlantEvent';

type LineUp = Row<'PlantsugEData', 'PlantsugZuheEData'>;

/** The number of plants in a line-up. */
const WHOLE = 5;
/** A line-up with at least this many owned plants counts as within reach. */
const WITHIN_REACH = 3;
const SEEN = 'group_';

/** The rows that pass, limited to those with the same weight as the first. */
function firstBand(rows: readonly LineUp[], passes: (row: LineUp) => boolean): LineUp[] {
  const passing = rows.filter(passes);
  return passing.filter(({ paixu }) => paixu === passing[0]?.paixu);
}

/** The line-ups suggested to the player. */
class Model extends BaseModel {
  /** The best players' line-ups, which replace the suggested ones. */
  rankCombination: Item<SC12900, 'info'>[] | null = null;
  /** Above 0 while the battle guide has news. */
  combGuidRed = 0;
  /** Heaviest first. */
  private lineUps: LineUp[] | null = null;
  /** How many line-ups the last query for each purpose returned. */
  private readonly oldPosMap = new Map<number, number>();

  clearData(): void {}

  rankCombinationData(list: Item<SC12900, 'info'>[]): void {
    this.rankCombination = list;
    EventMgr.emit(PlantEvent.CombLibray);
  }

  getCombRPNum(): number {
    return this.combGuidRed;
  }

  /** All line-ups for a purpose, heaviest first. */
  getSugCfgByPos(purpose: EPlantPosType): readonly LineUp[] {
    const table: Record<string, LineUp> = EDataUtil.getPlantsugZuheEData() ?? {};
    this.lineUps ??= Object.entries(table)
      .sort(([a], [b]) => Number(a) - Number(b))
      .map(([, row]) => row)
      .sort((a, b) => b.paixu - a.paixu);
    return this.lineUps.filter(({ pos }) => pos === purpose);
  }

  /** The line-ups that suit the player now. */
  getSugByPos(purpose: EPlantPosType): LineUp[] {
    const found = this.suggest(purpose, this.getSugCfgByPos(purpose));
    const before = this.oldPosMap.get(purpose) ?? 0;
    if (before > 0 && before < found.length) this.askRedPoint();
    this.oldPosMap.set(purpose, found.length);
    return found;
  }

  /** Whether the line-up is meant for the player's trophies. */
  checkCrownCount({ res_bid: [from, to] }: LineUp): boolean {
    const { score } = RoleModel.asset;
    return from <= score && score <= to;
  }

  /** Whether the player owns `needed` of its plants, by default as many as it requires itself. */
  checkCombHave({ you, zuhe }: LineUp, needed = 0): boolean {
    if (!you) return false;
    const owned = zuhe.filter((plant) => CollectionModel.hasPlant(plant)).length;
    return owned >= (needed || you);
  }

  /** Remembers how many of a line-up's plants the player owned when it was listed. */
  setSuglist(owned: number, lineUp: number): void {
    const key = SEEN + lineUp;
    if (owned === WHOLE && Number(storage.get(key) ?? 0) < owned) this.askRedPoint();
    storage.set(key, String(owned));
  }

  private suggest(purpose: EPlantPosType, rows: readonly LineUp[]): LineUp[] {
    const owned = (row: LineUp) => this.checkCombHave(row);
    const crown = (row: LineUp) => this.checkCrownCount(row);
    if (purpose === EPlantPosType.Introduction) {
      const own = firstBand(rows, owned);
      return own.length > 0 ? own : firstBand(rows, crown);
    }
    if (purpose === EPlantPosType.Score) {
      const band = firstBand(rows, (row) => owned(row) || crown(row));
      return [...band.filter((row) => !owned(row)), ...band.filter(owned)];
    }
    return firstBand(rows, (row) => crown(row) && this.checkCombHave(row, WITHIN_REACH));
  }

  private askRedPoint(): void {
    if (!this.rankCombination?.length) EventMgr.emit(PlantEvent.Group_Red);
  }
}

export const LineUpModel = new Model();
