import { SC10236 } from '../../src/proto/ProtoMessages';
import { AttrVOCodeType } from '../../src/proto/ProtoVO';
import { ABSORB_HITS, plantEnergy } from '../../src/rules/energy';
import type { Tempo } from '../../src/rules/tempo';
import { plantAttributes } from './cards';
import { Repeater } from './Repeater';
import type { Plant, Side } from './Side';

enum Work {
  ENERGY,
  GROWTH,
}

/** A plant shoots this much quicker than it does alone, at most. */
const QUICKEST = 0.3;

const amountOf = ({ card, lev }: Plant, code: AttrVOCodeType) =>
  Number(plantAttributes(card, lev).getSubVal(code, 1));

/** What the server does for the plants of a side: some bring energy, some grow by themselves. */
export class PlantWork {
  private readonly repeater = new Repeater();
  /** Hits that have brought their energy, and when the plant came. */
  private readonly absorbed = new WeakMap<Plant, number>();

  constructor(
    private readonly side: Side,
    private readonly tempo: Tempo,
  ) {}

  run(now: number, round: number): void {
    for (const plant of [...this.side.plants.values()]) {
      const { energy, growsIn } = plant.card.duties;
      if (energy) {
        const [amount, time] = energy;
        const pause = amountOf(plant, time);
        if (this.repeater.isDue(plant, Work.ENERGY, pause, now)) this.pay(plant, amount, round);
      }
      if (growsIn) {
        const pause = amountOf(plant, growsIn) * plant.lev;
        if (this.repeater.isDue(plant, Work.GROWTH, pause, now)) this.side.lift(plant);
      }
    }
  }

  /** The client has counted a plant's hits since it came. Some plants turn them into energy. */
  countHits(tid: number, hits: number, now: number, round: number): void {
    const plant = [...this.side.plants.values()].find((each) => each.tid === tid);
    if (!plant?.card.duties.absorbs) return;
    const possible = now / (amountOf(plant, AttrVOCodeType.ASPD) * QUICKEST);
    const times = Math.floor(Math.min(hits, possible) / ABSORB_HITS);
    for (let paid = this.absorbed.get(plant) ?? 0; paid < times; paid++) {
      this.pay(plant, AttrVOCodeType.SP_ABSORB, round, 1);
    }
    this.absorbed.set(plant, Math.max(times, this.absorbed.get(plant) ?? 0));
  }

  private pay(plant: Plant, amount: AttrVOCodeType, round: number, level = plant.lev): void {
    const sp = plantEnergy(this.tempo, round, amountOf(plant, amount), level);
    this.side.gain(sp, SC10236.of({ realm: this.side.realm, grid_id: plant.cell, sp }));
  }
}
