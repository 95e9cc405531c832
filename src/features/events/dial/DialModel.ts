import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { SC13300, SC13302 } from '../../../proto/ProtoMessages';
import { DialEvent } from './DialEvent';

export type Wheel = SC13300['menu'];

/** The lucky wheel. */
class Model extends BaseModel {
  dialData: Wheel | null = null;
  /** The `index` of the slot won by the last draw. */
  winningNum = 0;
  /** The wheel is turning, or showing where it has stopped. */
  winning = false;
  /** A new wheel has arrived meanwhile. */
  isNewData = false;

  clearData(): void {
    this.dialData = null;
    this.winning = this.isNewData = false;
    this.winningNum = 0;
  }

  initData({ menu }: SC13300): void {
    this.dialData = menu;
    if (this.winning) this.isNewData = true;
    else EventMgr.emit(DialEvent.DIAL_UPDATE_DATA);
  }

  getDialData(): Wheel | null {
    return this.dialData;
  }

  updateWin(index: number): void {
    this.winningNum = index;
    EventMgr.emit(DialEvent.DIAL_WINNING);
  }

  getWin(): number {
    return this.winningNum;
  }

  updateLuckyData({ lucky_num, draw_times }: SC13302): void {
    if (this.dialData) Object.assign(this.dialData, { lucky_num, draw_times });
    EventMgr.emit(DialEvent.DIAL_LUCKY_UPDATE);
  }

  getLuckyNum(): number {
    return this.dialData?.lucky_num ?? 0;
  }

  getDialCnt(): number {
    return this.dialData?.draw_times ?? 0;
  }

  setWinning(winning: boolean): void {
    this.winning = winning;
  }

  getWinning(): boolean {
    return this.winning;
  }

  /** Shows what arrived while the wheel was turning. */
  checkNewData(): void {
    if (!this.isNewData) return;
    this.isNewData = false;
    EventMgr.emit(DialEvent.DIAL_UPDATE_DATA);
  }
}

export const DialModel = new Model();
