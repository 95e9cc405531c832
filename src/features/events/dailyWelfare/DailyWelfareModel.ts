import { clock, type Timer } from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { SC11304 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { ServerTime } from '../../../util/ServerTime';
import { DailyWelfareEvent } from './DailyWelfareEvent';

/** The kinds of gift that can be claimed. */
export enum DailyKind {
  Gold = 1,
  Card = 2,
}

const kinds = [DailyKind.Gold, DailyKind.Card];

/** Gold and card boxes for videos, a limited number each day. */
class Model extends BaseModel {
  /** The gold claimed today. */
  goldTime = 0;
  cardTime = 0;
  /** When the next one can be claimed, in the server's seconds. */
  goldCd = 0;
  cardCd = 0;

  /** Runs until the next one can be claimed. */
  private wait: Timer | null = null;

  clearData(): void {
    this.goldTime = this.cardTime = this.goldCd = this.cardCd = 0;
    this.wait?.cancel();
  }

  initDaily({ gold_times, box_times, gold_cd, box_cd }: SC11304): void {
    this.goldTime = gold_times;
    this.cardTime = box_times;
    this.goldCd = gold_cd;
    this.cardCd = box_cd;
    this.updateDaily();
    this.awaitNext();
  }

  updateDaily(): void {
    EventMgr.emit(DailyWelfareEvent.UPDATE_DAILY);
  }

  getCdTime(kind: DailyKind): number {
    return kind === DailyKind.Gold ? this.goldCd : this.cardCd;
  }

  getGoldTimes(): number {
    return this.goldTime;
  }

  getCardTimes(): number {
    return this.cardTime;
  }

  /** How many of a kind can be claimed each day. */
  getLimit(kind: DailyKind): number {
    const key = kind === DailyKind.Gold ? 'gold_times' : 'box_times';
    return EDataUtil.getAdStaticEData(key) ?? 0;
  }

  /** Left today. */
  getLeft(kind: DailyKind): number {
    const used = kind === DailyKind.Gold ? this.goldTime : this.cardTime;
    return Math.max(this.getLimit(kind) - used, 0);
  }

  /** Whether one is left and can be claimed now. */
  isReady(kind: DailyKind): boolean {
    return this.getLeft(kind) > 0 && this.getCdTime(kind) < ServerTime.now;
  }

  getRedNum(): number {
    return kinds.filter((kind) => this.isReady(kind)).length;
  }

  /** The end of a pause changes what can be claimed, without a message from the server. */
  private awaitNext(): void {
    this.wait?.cancel();
    const waits = kinds.map((kind) => this.getCdTime(kind) - ServerTime.now);
    const next = Math.min(...waits.filter((wait) => wait >= 0));
    if (next === Number.POSITIVE_INFINITY) return;
    this.wait = clock.after(1000 * (next + 1), () => {
      this.updateDaily();
      this.awaitNext();
    });
  }
}

export const DailyWelfareModel = new Model();
