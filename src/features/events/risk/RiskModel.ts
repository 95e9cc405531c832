import { BaseModel } from '../../../core/BaseModel';
import { EDataUtil } from '../../../util/EDataUtil';

/** The state of a level's box. */
export const RiskStatus = {
  /** The level isn't won. */
  NORMAL: 0,
  /** The box waits. */
  FINISH: 1,
  /** It was claimed. */
  GET: 2,
} as const;

function addNew(list: number[], level: number): boolean {
  if (list.includes(level)) return false;
  list.push(level);
  return true;
}

/** The adventure's levels. */
class Model extends BaseModel {
  /** Those that are won, and those whose boxes have been claimed. */
  levels: number[] = [];
  boxs: number[] = [];
  /** The server has been asked for them. */
  queryFirst = false;
  /** The level that was challenged last. */
  preIndex: number | null = null;
  /** The next level when the player saw the map last; 0 if he hasn't yet. */
  seenIndex = 0;

  clearData(): void {
    this.levels = [];
    this.boxs = [];
    this.queryFirst = false;
    this.preIndex = null;
    this.seenIndex = 0;
  }

  /** False if it was known. */
  addItem(level: number): boolean {
    return addNew(this.levels, level);
  }

  /** False if it was known. */
  addBox(level: number): boolean {
    return addNew(this.boxs, level);
  }

  /** The level that comes next. */
  getLastIndex(): number {
    return Math.max(0, ...this.levels) + 1;
  }

  /** A level that the map hasn't shown as won yet. */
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

  /** The highest level whose box waits; -1 for none. */
  getLastRewardIndex(): number {
    for (let level = this.getLastIndex(); level > 0; level--) {
      const hasBox = !!EDataUtil.getRiskData(level)?.drop_view?.length;
      if (hasBox && this.rewardStatus(level) === RiskStatus.FINISH) return level;
    }
    return -1;
  }
}

export const RiskModel = new Model();
