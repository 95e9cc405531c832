import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { type GiftPack, PackList } from './PackList';
import { PushGiftEvent } from './PushGiftEvent';

/** `PUSH_GIFT` has occasional packs, `PUSH_GIFT2` those for the player's level. */
export type Channel = CliModIndex.PUSH_GIFT | CliModIndex.PUSH_GIFT2;

/** Packs that the server offers, in two channels. */
class Model extends BaseModel {
  datas = new Map<Channel, PackList>();

  clearData(): void {
    this.datas = new Map();
  }

  updateGifts(channel: Channel, gifts: GiftPack[]): void {
    this.getData(channel).gifts = gifts;
    EventMgr.emit(PushGiftEvent.UPDATE_GIFTS);
  }

  addGifts(channel: Channel, gifts: readonly GiftPack[]): void {
    for (const gift of gifts) this.addGift(channel, gift);
  }

  addGift(channel: Channel, gift: GiftPack): void {
    this.getData(channel).gifts.push(gift);
    EventMgr.emit(PushGiftEvent.ADD_GIFT, gift.id);
  }

  removeGift(channel: Channel, id: number): void {
    if (this.getData(channel).remove(id)) EventMgr.emit(PushGiftEvent.REMOVE_GIFT, id);
  }

  getData(channel: Channel): PackList {
    const data = this.datas.get(channel) ?? new PackList();
    this.datas.set(channel, data);
    return data;
  }

  getGift(channel: Channel, id: number): GiftPack | undefined {
    return this.getData(channel).get(id);
  }

  getCurGift(channel: Channel): GiftPack | undefined {
    return this.getData(channel).current;
  }

  getActiveGifts(channel: Channel): GiftPack[] {
    return this.getData(channel).active;
  }

  checkVisible(channel: Channel): boolean {
    return this.getData(channel).checkVisible();
  }

  /** The end time found by `checkVisible`. */
  getTime(channel: Channel): number {
    return this.getData(channel).endTime;
  }

  /** Whether the icon should fly in. */
  showOpen(channel: Channel): boolean {
    return this.getData(channel).hasNew;
  }

  /** The position of the pack among the active ones; 0 if it isn't there. */
  getIndex(channel: Channel, id: number): number {
    const place = this.getActiveGifts(channel).findIndex((gift) => gift.id === id);
    return Math.max(place, 0);
  }
}

export const PushGiftModel = new Model();
