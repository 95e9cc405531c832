import { PlantEData } from '../../assets/data/PlantEData';
import { SkillEnum } from '../../src/dataEnum/FightSkillEnum';
import { type Item, SC10218, type SC10221 } from '../../src/proto/ProtoMessages';
import { ATTR_RATIO, AttrVOCodeType } from '../../src/proto/ProtoVO';
import { pick } from '../../src/rules/chance';
import { PATH_END } from '../../src/rules/walk';
import { argumentsOf, plantAttributes } from './cards';
import type { Plant } from './grid';
import { Repeater } from './Repeater';
import type { Audience, Side } from './Side';

type Row = Item<SC10221, 'calls'>;
type Place = Pick<Row, 'pos' | 'path_id'>;

/** Their pauses and damage grow with the plant; for the others, the duration does. */
const ATTACKERS: readonly number[] = [AttrVOCodeType.CALL_MINE, AttrVOCodeType.CALL_ROCK];
/** How far ahead of the first monster, in ten-thousandths of the path. */
const AHEAD = 500;
const CALL = 0;

/** The objects that a side's plants have called onto its path. */
export class Objects {
  private readonly repeater = new Repeater();
  private readonly objects = new Map<number, { readonly row: Row; readonly end: number }>();
  /** Plants that have already called an object when they were merged. */
  private readonly merged = new WeakSet<Plant>();

  constructor(
    private readonly side: Side,
    private readonly audience: Audience,
  ) {}

  get records(): Row[] {
    return [...this.objects.values()].map(({ row }) => row);
  }

  run(now: number): void {
    const over = [...this.objects].filter(([, { end }]) => end <= now).map(([tid]) => tid);
    this.forget(over);
    if (over.length > 0) this.audience.tellAll(this.side.leaving(over));
    for (const plant of this.side.plants.values()) this.serve(plant, now);
  }

  /** Removes objects that have ended. Returns those that were known. */
  forget(tids: readonly number[]): number[] {
    return tids.filter((tid) => this.objects.delete(tid));
  }

  private serve(plant: Plant, now: number): void {
    const { calls, callsAt } = plant.card.duties;
    if (!calls || this.side.path.monsters.size === 0) return;
    const attr = plantAttributes(plant.card, plant.lev);
    const [object, pause, power = 0] = calls;
    const isAttacker = ATTACKERS.includes(power);
    const every = Number(attr.getSubVal(pause)) / (isAttacker ? plant.lev : 1);
    const isMerged = callsAt.includes(plant.lev) && !this.merged.has(plant);
    if (!this.repeater.isDue(plant, CALL, every, now) && !isMerged) return;
    this.merged.add(plant);
    if (isAttacker)
      attr.atk = Math.floor((attr.atk * Number(attr.getSubVal(power, 1))) / ATTR_RATIO);
    this.call(object, plant, attr, now);
  }

  private call(bid: number, { cell }: Plant, attr: Row['attr'], now: number): void {
    const { type = 0, cskill = [] } = PlantEData.PlantCallEData?.[bid] ?? {};
    const [life = 0] = argumentsOf(cskill, SkillEnum.SKILL_EXPLODE) ?? [];
    const time = life in AttrVOCodeType ? Number(attr.getSubVal(life)) : life;
    const row: Row = {
      realm: this.side.realm,
      plant_grid_id: cell,
      tid: this.side.nextTid(),
      bid,
      ...(type > 0 ? this.placeAhead(now) : this.placeAnywhere()),
      attr,
      cskill: [...cskill],
    };
    this.objects.set(row.tid, { row, end: now + time });
    this.audience.tellAll(SC10218.of({ calls: [row] }));
  }

  /** Ahead of the monster that has come furthest. */
  private placeAhead(now: number): Place {
    const { path } = this.side;
    const places = [...path.monsters.values()].map((monster) => ({
      pos: Math.min(path.positionOf(monster, now) + AHEAD, PATH_END - AHEAD),
      path_id: monster.path,
    }));
    return places.reduce((first, place) => (place.pos > first.pos ? place : first));
  }

  /** On a path with a monster on it. */
  private placeAnywhere(): Place {
    const { path, random } = this.side;
    const monster = pick([...path.monsters.values()], random);
    return { pos: Math.floor(PATH_END * (0.3 + 0.6 * random())), path_id: monster?.path ?? 0 };
  }
}
