import { cast, type MonsterKind } from '../../assets/data/monsters';
import type { Skill } from '../../assets/data/skills/rows';
import { SkillEnum, SkillPlayType } from '../../src/dataEnum/FightSkillEnum';
import { SC10223 } from '../../src/proto/ProtoMessages';
import { draw, pick, type Random } from '../../src/rules/chance';
import { argumentsOf } from './cards';
import type { Plant } from './grid';
import type { Monster, Place } from './Path';
import { Repeater } from './Repeater';
import type { Audience, Side } from './Side';

/** How much of its usual time a raging monster takes for its path, by thirds of its HP. */
const RAGE = [0.7, 0.85, 1] as const;
/** The HP of called monsters relative to their caller's. */
const MINION = 0.01;
/** The distance between them, in ten-thousandths of the path. */
const GAP = 140;

const kindOf = (bid: number): MonsterKind | undefined =>
  cast.kinds.find((kind) => kind.bid === bid);

type Send = (kind: MonsterKind, hp: number, place: Place) => void;

/**
 * The server's part in the skills of a path's monsters: they play tricks on plants, and call other
 * monsters.
 */
export class MonsterWork {
  private readonly repeater = new Repeater();

  constructor(
    private readonly side: Side,
    private readonly audience: Audience,
    private readonly random: Random,
    private readonly send: Send,
  ) {}

  run(now: number): void {
    for (const monster of [...this.side.path.monsters.values()]) {
      if (monster.kind.rages) this.rage(monster, now);
      for (const skill of monster.kind.skills) {
        const { bid, cd2 = 0, trigger_type } = skill;
        const [called, count] = argumentsOf([bid], SkillEnum.SKILL_CALL) ?? [];
        const isSpell = trigger_type === SkillPlayType.CALL;
        if (!(isSpell || called) || !this.repeater.isDue(monster, bid, cd2, now)) continue;
        if (isSpell) this.cast(skill, monster);
        else if (called && count) this.callOthers(kindOf(called), count, monster, now);
      }
    }
  }

  /** The monster speeds up after losing a third of its HP, and again after another. */
  private rage(monster: Monster, now: number): void {
    const third = Math.floor((3 * monster.hp) / monster.hpMax);
    const walk = monster.kind.walk * (RAGE[third] ?? 1);
    if (walk >= monster.walk) return;
    monster.pos = this.side.path.positionOf(monster, now);
    monster.time = now;
    monster.walk = walk;
    this.audience.tellAll(this.side.path.shown(monster, now));
  }

  private callOthers(
    kind: MonsterKind | undefined,
    count: number,
    caller: Monster,
    now: number,
  ): void {
    const pos = this.side.path.positionOf(caller, now);
    for (let i = 0; kind && i < count; i++) {
      this.send(kind, caller.hpMax * MINION, { path: caller.path, pos: pos + i * GAP });
    }
  }

  /** The clients carry out the skill on these plants, except for tricks. */
  private cast({ bid, num = 1 }: Skill, { tid }: Monster): void {
    const [trick] = argumentsOf([bid], SkillEnum.SKILL_GROUP_1021) ?? [];
    // There is nothing to steal from the lowest level.
    const all = [...this.side.plants.values()].filter(({ lev }) => trick !== 'steal' || lev > 1);
    const plants = draw(all, this.random, num < 0 ? all.length : num);
    if (plants.length < (trick === 'swap' ? 2 : 1)) return;
    const { realm } = this.side;
    // After a trick, there is another plant on the cell.
    const tars = plants.map(({ tid, cell }) => ({ tid, grid_id: trick ? cell : 0, realm }));
    this.audience.tellAll(SC10223.of({ user_tid: tid, skill_bid: bid, tars }));
    if (trick) this.trick(trick, plants);
  }

  private trick(what: 'steal' | 'swap' | 'change', [plant, other]: readonly Plant[]): void {
    const { side, random } = this;
    if (!plant) return;
    if (what === 'swap' && other) side.swap(plant, other);
    else if (what === 'steal') side.sow(plant.cell, plant.card, plant.lev - 1);
    else {
      const others = side.cards.filter((card) => card !== plant.card);
      side.sow(plant.cell, pick(others, random) ?? plant.card, plant.lev);
    }
  }
}
