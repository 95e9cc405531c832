import { SC10236 } from '../../src/proto/ProtoMessages';
import { AttrVOCodeType } from '../../src/proto/ProtoVO';
import { ABSORB_HITS, plantEnergy } from '../../src/rules/energy';
import type { Tempo } from '../../src/rules/tempo';
import { plantAttributes } from './cards';
import type { Plant } from './grid';
import { Repeater } from './Repeater';
import type { Side } from './Side';

enum Work {
  ENERGY,
  GROWTH,
}

/** The shortest interval between shots, relative to a plant on its own. */
const QUICKEST = 0.3;
/** The client counts a shot and the effects of its two skills. */
const HITS_PER_SHOT = 3;

const amountOf = ({ card, lev }: Plant, code: AttrVOCodeType) =>
  Number(plantAttributes(card, lev).getSubVal(code, 1));

/** A plant's hits, as counted by the client. */
interface Hits {
  /** When the server first saw the plant. */
  readonly since: number;
  /** The client's last count. After a restart it begins at 0 again. */
  told: number;
  all: number;
  /** How many times they have brought energy. */
  paid: number;
}

/** The server's part in the skills of plants: some bring energy, some grow by themselves. */
export class PlantWork {
  private readonly repeater = new Repeater();
  private readonly hits = new WeakMap<Plant, Hits>();

  constructor(
    private readonly side: Side,
    private readonly tempo: Tempo,
  ) {}

  run(now: number, round: number): void {
    for (const plant of [...this.side.plants.values()]) {
      const { energy, growsIn, absorbs } = plant.card.duties;
      if (absorbs) this.hitsOf(plant, now);
      if (energy) {
        const [amount, time] = energy;
        const pause = amountOf(plant, time);
        if (this.repeater.isDue(plant, Work.ENERGY, pause, now)) this.pay(plant, amount, round);
      }
      if (growsIn) {
        const pause = amountOf(plant, growsIn) * plant.lev;
        if (this.repeater.isDue(plant, Work.GROWTH, pause, now)) this.side.grow(plant);
      }
    }
  }

  /** The client has counted a plant's hits. Some plants turn them into energy. */
  countHits(tid: number, told: number, now: number, round: number): void {
    const plant = [...this.side.plants.values()].find((each) => each.tid === tid);
    if (!plant?.card.duties.absorbs) return;
    const hits = this.hitsOf(plant, now);
    hits.all += told < hits.told ? told : told - hits.told;
    hits.told = told;
    const pause = (amountOf(plant, AttrVOCodeType.ASPD) * QUICKEST) / plant.lev;
    const possible = (HITS_PER_SHOT * (now - hits.since)) / pause;
    hits.all = Math.min(hits.all, possible);
    for (; hits.paid < Math.floor(hits.all / ABSORB_HITS); hits.paid++) {
      this.pay(plant, AttrVOCodeType.SP_ABSORB, round, 1);
    }
  }

  private hitsOf(plant: Plant, since: number): Hits {
    const hits = this.hits.get(plant) ?? { since, told: 0, all: 0, paid: 0 };
    this.hits.set(plant, hits);
    return hits;
  }

  private pay(plant: Plant, amount: AttrVOCodeType, round: number, level = plant.lev): void {
    const sp = plantEnergy(this.tempo, round, amountOf(plant, amount), level);
    this.side.gain(sp, SC10236.of({ realm: this.side.realm, grid_id: plant.cell, sp }));
  }
}
