import { BaseModel } from '../../../core/BaseModel';
import { EDataUtil } from '../../../util/EDataUtil';

/** The state of a level's box. */
export const RiskStatus = {
  /** The level hasn't been won. */
  NORMAL: 0,
  /** The box is ready to claim. */
  FINISH: 1,
  /** The box has been claimed. */
  GET: 2,
} as const;

function addNew(list: number[], level: number): boolean {
  if (list.includes(level)) return false;
  list.push(level);
  return true;
}

/** The adventure's levels. */
class Model extends BaseModel {
  /** The levels won, and those whose boxes have been claimed. */
  levels: number[] = [];
  boxs: number[] = [];
  /** The levels have been requested. */
  queryFirst = false;
  /** The level challenged last. */
  preIndex: number | null = null;
  /** The next level when the player last saw the map; 0 before that. */
  seenIndex = 0;

  clearData(): void {
    this.levels = [];
    this.boxs = [];
    this.queryFirst = false;
    this.preIndex = null;
    this.seenIndex = 0;
  }

  /** Returns false if it was known already. */
  addItem(level: number): boolean {
    return addNew(this.levels, level);
  }

  /** Returns false if it was known already. */
  addBox(level: number): boolean {
    return addNew(this.boxs, level);
  }

  /** The next level. */
  getLastIndex(): number {
    return Math.max(0, ...this.levels) + 1;
  }

  /** The map has yet to show a level as won. */
  get hasWon(): boolean {
    return this.seenIndex > 0 && this.getLastIndex() > this.seenIndex;
  }

  canChallenge(level: number): boolean {
    return level <= this.getLastIndex();
  }

  rewardStatus(level: number): number {
    if (!this.levels.includes(level)) return RiskStatus.NORMAL;
    return this.boxs.includes(level) ? RiskStatus.GET : RiskStatus.FINISH;
  }

  /** The highest level with a box to claim; -1 for none. */
  getLastRewardIndex(): number {
    for (let level = this.getLastIndex(); level > 0; level--) {
      const hasBox = !!EDataUtil.getRiskData(level)?.drop_view?.length;
      if (hasBox && this.rewardStatus(level) === RiskStatus.FINISH) return level;
    }
    return -1;
  }
}

export const RiskModel = new Model();
