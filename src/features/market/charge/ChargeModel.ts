import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Item, SC11200 } from '../../../proto/ProtoMessages';
import { ChargeEvent } from './ChargeEvent';

/** Something sold for money. */
export type Charge = Item<SC11200, 'charges'>;

/** Numeric ids come first; the others keep their order. */
const numberOf = ({ id }: Charge): number => (/^\d+$/.test(id) ? Number(id) : Infinity);

/** What the player can buy with money, by the feature that sells it. */
class Model extends BaseModel {
  private readonly charges = new Map<number, Map<string, Charge>>();
  private readonly charges2 = new Map<string, Charge>();

  clearData(): void {
    this.charges.clear();
    this.charges2.clear();
  }

  initCharges({ charges }: Pick<SC11200, 'charges'>): void {
    this.clearData();
    for (const charge of charges) {
      const { cli_mod_id: feature, id } = charge;
      const offers = this.charges.get(feature) ?? new Map<string, Charge>();
      this.charges.set(feature, offers.set(id, charge));
      this.charges2.set(id, charge);
    }
    EventMgr.emit(ChargeEvent.UPDATE_CHARGES);
  }

  /** Returns whether the feature already sells it. If not, its position isn't known yet. */
  updateCharge(charge: Charge): boolean {
    const { cli_mod_id: feature, id } = charge;
    this.charges2.set(id, charge);
    const offers = this.charges.get(feature);
    if (!offers?.has(id)) return false;
    offers.set(id, charge);
    EventMgr.emit(ChargeEvent.UPDATE_CHARGE_ID_(id), id);
    EventMgr.emit(ChargeEvent.UPDATE_CHARGE_ID, id);
    EventMgr.emit(ChargeEvent.UPDATE_CHARGE_(feature), id);
    EventMgr.emit(ChargeEvent.UPDATE_CHARGE, feature, id);
    return true;
  }

  /** The charges of a feature, by their ids. */
  getCharges(feature: number): ReadonlyMap<string, Charge> {
    return this.charges.get(feature) ?? new Map();
  }

  getChargeByID(id: string): Charge | undefined {
    return this.charges2.get(id);
  }

  getCharge(feature: number, id: string): Charge | undefined {
    return this.charges.get(feature)?.get(id);
  }

  /** In display order. */
  getChargesIDArray(feature: number): string[] {
    const offers = [...(this.charges.get(feature)?.values() ?? [])];
    return offers
      .sort((a, b) => a.pos - b.pos || numberOf(a) - numberOf(b) || 0)
      .map(({ id }) => id);
  }
}

export const ChargeModel = new Model();
