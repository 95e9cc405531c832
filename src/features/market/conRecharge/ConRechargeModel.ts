/*
 * Keeps one player's tiers by their id and answers what can be claimed from them. Messages enter
 * through the update methods, which change the stored tiers and then emit an event for the view
 * and the red point. updateItem and updateGainAward share setStatus for the days, while
 * updateBigAward changes the tier's own status. A status for a tier or day that isn't stored is
 * dropped without an event, so updateChargeDate has to come first.
 */
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Item, SC12800, SC12801, SC12802 } from '../../../proto/ProtoMessages';
import { RoleModel } from '../../account/role/RoleModel';
import { sum } from '../gift/GiftDays';
import { ConRechargeEvent } from './ConRechargeEvent';

export type ConTier = Item<SC12800, 'con_charge'>;
export type ConTarget = ConTier['target'][number];

/** The state of a day, or of a tier's final award. */
export enum ConRechargeStatus {
  NotActive = -1,
  NoGain = 0,
  Gain = 1,
  overGain = 2,
}

/** Rewards for buying something on several days in a row. */
class Model extends BaseModel {
  conRechargeDate = new Map<number, ConTier>();
  /** The feature has just opened. */
  isFrist = false;
  private owner = '';

  clearData(): void {
    this.conRechargeDate = new Map();
  }

  /** Tiers missing from the message are kept, unless they belong to another player. */
  updateChargeDate({ con_charge }: Pick<SC12800, 'con_charge'>): void {
    // The comparison has to come before owner is overwritten, or a change of player would go
    // unnoticed and the previous player's tiers would stay.
    if (this.owner !== RoleModel.id) this.clearData();
    this.owner = RoleModel.id;
    for (const tier of con_charge) this.conRechargeDate.set(tier.chargeid, tier);
    EventMgr.emit(ConRechargeEvent.CONRECHARGE_UPDATE);
  }

  getChargeDates(): ReadonlyMap<number, ConTier> {
    return this.conRechargeDate;
  }

  getChargeDate(tier: number): ConTier | undefined {
    return this.conRechargeDate.get(tier);
  }

  updateItem({ chargeid, id, cur_proc, status }: SC12802): void {
    this.setStatus(chargeid, id, status, cur_proc);
  }

  updateGainAward({ chargeid, id, status }: SC12801): void {
    this.setStatus(chargeid, id, status);
  }

  updateBigAward(chargeid: number, status: number): void {
    const tier = this.getChargeDate(chargeid);
    if (!tier) return;
    tier.status = status;
    EventMgr.emit(ConRechargeEvent.CONRECHARGE_STATUS_CHANGE, chargeid);
  }

  /** Undefined for an unknown tier. */
  getRedNumByPaging(chargeid: number): number | undefined {
    const tier = this.getChargeDate(chargeid);
    if (!tier) return undefined;
    // The tier itself is counted along with its days, as its status is that of the final award:
    // two claimable days and a claimable final award give 3.
    return [tier, ...tier.target].filter(({ status }) => status === ConRechargeStatus.Gain).length;
  }

  getRedNum(): number {
    return sum([...this.conRechargeDate.keys()].map((tier) => this.getRedNumByPaging(tier) ?? 0));
  }

  checkVisible(): boolean {
    const tiers = [...this.conRechargeDate.values()];
    return tiers.every(({ status }) => status !== ConRechargeStatus.NotActive);
  }

  /** Returns true once after the feature has opened. */
  checkOpenAni(): boolean {
    const { isFrist } = this;
    this.isFrist = false;
    return isFrist;
  }

  private setStatus(chargeid: number, id: number, status: number, progress?: number): void {
    const tier = this.getChargeDate(chargeid);
    const target = tier?.target.find((each) => each.id === id);
    if (!tier || !target) return;
    target.status = status;
    // Without progress, as after a claim, the old count stays; a progress of 0 is still taken
    // over.
    tier.cur_proc = progress ?? tier.cur_proc;
    EventMgr.emit(ConRechargeEvent.CONRECHARGE_STATUS_CHANGE, chargeid);
  }
}

export const ConRechargeModel = new Model();
