import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { assetsMgr } from '../../src/fight';
import type { Monster, Unit } from '../../src/fight/types';
import { SC10211, SC10212 } from '../../src/proto/ProtoMessages';
import { AttrVO, CAttrVO } from '../../src/proto/ProtoVO';
import { PoolType } from '../../src/util/PoolType';
import { type Battle, openBattle } from '../../test/fight/openBattle';
import type { Figure } from '../bench';

const SIDES = [1, 2] as const;
const CELLS = 15;
/** On each side. */
const MONSTERS = 100;
const FRAME = 1000 / 60;
const WARM_UP = 600;
const ROUNDS = 3000;
/** Kinds whose shots poison, chill, hold and chain. */
const KINDS = [1, 14, 20, 4, 3, 22, 12, 16, 9, 5];
/** Slower, and wasting away: together they act in each frame. */
const BUFFS = [1401, 100010];
const BUFF_FRAMES = 60;

function fill(battle: Battle): void {
  const attr = Object.assign(new AttrVO(), { atk: 20, aspd: 1000, crit_dmg: 2_000_000 });
  const plants = SIDES.flatMap((realm) =>
    Array.from({ length: CELLS }, (_, i) => {
      const kind = KINDS[i % KINDS.length] ?? 1;
      const cskill = [kind * 100 + 1];
      return {
        realm,
        grid_id: i + 1,
        tid: realm * 100 + i,
        bid: 10001 + kind * 100,
        lev: 3,
        attr,
        cskill,
      };
    }),
  );
  battle.receive(SC10211.of({ plants }));
  const hp = '1000000000000';
  const strong = Object.assign(new CAttrVO(), { hp_max: hp, mspd: 600_000 });
  const mons = SIDES.flatMap((realm) =>
    Array.from({ length: MONSTERS }, (_, i) => {
      return {
        realm,
        tid: realm * 10_000 + i,
        bid: 2001 + (i % 10),
        hp,
        type: 1,
        pos: i * 80,
        attr: strong,
      };
    }),
  );
  battle.receive(SC10212.of({ mons }));
}

const units = <K extends PoolType.TYPE_ROLE_MONSTER | PoolType.TYPE_ROLE_PLAY>(kind: K) =>
  SIDES.flatMap((side) =>
    (assetsMgr.getMapRoleTypeRoles(side, kind) ?? []).filter((unit) => unit !== null),
  );

function giveBuffs(monsters: readonly Monster[], actor: Unit): void {
  const skill = assetsMgr.getSkillData(2001);
  if (!skill) throw new Error('There is no skill 2001');
  for (const monster of monsters) for (const id of BUFFS) monster.addBuff(id, skill, actor);
}

const collect = (): number => {
  setFlagsFromString('--expose-gc');
  runInNewContext('gc')();
  return process.memoryUsage().heapUsed / 1024 / 1024;
};

/** A full versus battle without its drawing: 30 plants shoot at 200 monsters with two buffs each. */
export async function run(): Promise<Figure[]> {
  const battle = await openBattle();
  fill(battle);
  const monsters = units(PoolType.TYPE_ROLE_MONSTER);
  const [actor] = units(PoolType.TYPE_ROLE_PLAY);
  if (!actor || monsters.length !== 2 * MONSTERS) throw new Error('The battle is not full');
  const play = (frames: number) => {
    let time = 0;
    for (let i = 0; i < frames; i++) {
      if (i % BUFF_FRAMES === 0) giveBuffs(monsters, actor);
      const start = performance.now();
      battle.step(FRAME);
      time += performance.now() - start;
      battle.sent.length = 0;
    }
    return time / frames;
  };
  play(WARM_UP);
  const before = collect();
  const frame = play(ROUNDS);
  return [
    { name: 'A frame of a full battle', value: frame, limit: 1, unit: ' ms' },
    { name: 'What a minute of it leaves behind', value: collect() - before, limit: 2, unit: ' MB' },
  ];
}
