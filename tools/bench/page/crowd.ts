import { assetsMgr } from '../../../src/fight';
import { MapType } from '../../../src/fight/enums';
import type { SkillRow, Unit } from '../../../src/fight/types';
import type { Message } from '../../../src/proto/ProtoBase';
import { SC10211, SC10212 } from '../../../src/proto/ProtoMessages';
import { AttrVO, CAttrVO } from '../../../src/proto/ProtoVO';
import { EDataUtil } from '../../../src/util/EDataUtil';
import { PoolType } from '../../../src/util/PoolType';

const { MAP_SELF, MAP_TARGET } = MapType;
const SIDES = [MAP_SELF, MAP_TARGET] as const;
/** Milliseconds between a plant's shots, and for the whole path. */
const SHOT = 350;
const WALK = 40_000;
const HP = '20000';
/** Slowed and poisoned: the first acts in each frame, the second shows its damage. */
const BUFFS = [1401, 100010];
/** After this many frames, all monsters get their buffs again. */
const RENEWAL = 60;
const SKILL: SkillRow = { bid: 1, script: [] };

/** Alternates between all kinds of plants, at their first level. */
const plantBid = (i: number) => 10001 + 100 * (1 + (i % 36));

/** Shooting plants, and monsters with two buffs each, the same number on both sides. */
export class Crowd {
  private frames = 0;
  private uid = 5000;

  constructor(
    private readonly receive: (message: Message) => void,
    private readonly plants: number,
    private readonly monsters: number,
  ) {}

  open(): void {
    const plants = Array.from({ length: this.plants }, (_, i) => {
      const bid = plantBid(i);
      const values = { atk: 20, aspd: SHOT, crit: 200_000, crit_dmg: 2_000_000, hit: 1_000_000 };
      const attr = Object.assign(new AttrVO(), values, { move_per: 200_000, atk_pois_1: 50 });
      const place = { realm: SIDES[i % 2], grid_id: 1 + (i >> 1), tid: 900 + i };
      return { ...place, bid, lev: 1 + (i % 4), attr, cskill: skillsOf(bid) };
    });
    this.receive(SC10211.of({ plants }));
    for (const side of SIDES) this.fill(side, true);
    this.giveBuffs();
  }

  /** Call this before each frame: replaces units that have left. */
  step(): void {
    for (const side of SIDES) this.fill(side);
    if (++this.frames % RENEWAL === 0) this.giveBuffs();
  }

  private fill(side: MapType, spread = false): void {
    const missing = this.monsters / SIDES.length - monstersOf(side).length;
    if (missing <= 0) return;
    const mons = Array.from({ length: missing }, (_, i) => {
      const tid = ++this.uid;
      const attr = Object.assign(new CAttrVO(), { hp_max: HP, mspd: WALK });
      const pos = spread ? Math.floor((i / missing) * 9500) : 0;
      const bid = tid % 60 === 0 ? 2101 : 2001 + (tid % 25);
      return { realm: side, tid, bid, hp: HP, pos, type: 1, attr };
    });
    this.receive(SC10212.of({ mons }));
  }

  private giveBuffs(): void {
    const giver = assetsMgr.getPlayRole(1);
    if (!giver) throw new Error('The plants are missing');
    for (const monster of SIDES.flatMap(monstersOf)) {
      for (const buff of BUFFS) monster.addBuff(buff, SKILL, giver);
    }
  }
}

const skillsOf = (bid: number): number[] => EDataUtil.getPlantEData(bid)?.cskill ?? [];

const monstersOf = (side: MapType): Unit[] =>
  (assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_MONSTER) ?? []).flatMap((m) => m ?? []);
