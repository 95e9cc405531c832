import type { EventName } from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { type GiftPack, PackList } from './PackList';

/** Packs that a feature offers on its own occasions. */
export class OccasionPacks<P extends GiftPack> extends BaseModel {
  private readonly list = new PackList<P>();

  constructor(
    private readonly updated: EventName,
    private readonly removed: EventName,
  ) {
    super();
  }

  get giftData(): readonly P[] {
    return this.list.gifts;
  }

  clearData(): void {
    this.list.gifts = [];
  }

  setData(gifts: P[]): void {
    this.list.gifts = gifts;
    EventMgr.emit(this.updated);
  }

  removeGift(id: number): void {
    if (this.list.remove(id)) EventMgr.emit(this.removed);
  }

  getGift(id: number): P | undefined {
    return this.list.get(id);
  }

  getCurGift(): P | undefined {
    return this.list.current;
  }

  getActiveGifts(): P[] {
    return this.list.active;
  }

  checkVisible(): boolean {
    return this.list.checkVisible();
  }

  /** The end time found by `checkVisible`. */
  getTime(): number {
    return this.list.endTime;
  }

  /** The position of the pack among the active ones; 0 if it isn't there. */
  getIndex(id: number): number {
    return Math.max(
      this.list.active.findIndex((gift) => gift.id === id),
      0,
    );
  }

  /** Whether the icon should fly in. */
  isShowAnim(): boolean {
    return this.list.hasNew;
  }
}
