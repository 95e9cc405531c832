/*
 * Sends both sides through long fights with the plants, monsters, called objects and bosses of the
 * game's data, to find whatever fails when skills meet. Messages are built from the data tables
 * and received as if from the server, in rounds of fifteen plants a side. At the end the damage
 * must show that there really was a fight, and the map's layers must be empty after closing.
 */
import { expect, test } from 'vitest';
import { cast } from '../../assets/data/monsters';
import { plants as kinds, plantId } from '../../assets/data/plants';
import { assetsMgr } from '../../src/fight';
import { SC10208, SC10211, SC10212, SC10218 } from '../../src/proto/ProtoMessages';
import { AttrVO, CAttrVO, MatchType } from '../../src/proto/ProtoVO';
import { EDataUtil } from '../../src/util/EDataUtil';
import { type Battle, openBattle } from './openBattle';

const SIDES = [1, 2] as const;
const CELLS = 15;
const MONSTERS = cast.kinds.map(({ bid }) => bid);
/**
 * Runs on through both battles, so no two units made here share an id.
 */
let tid = 10_001;

/** Different kinds each time, with all their skills and some of each attribute. */
function plant(battle: Battle, first: number): void {
  const attr = Object.assign(new AttrVO(), {
    atk: 30,
    aspd: 900,
    crit_dmg: 2_000_000,
    crit: 300_000,
  });
  // What a new AttrVO leaves at zero gets a value too, so that attributes which would otherwise do
  // nothing take part. The four set above keep theirs.
  for (const name of Object.keys(attr) as (keyof AttrVO)[]) {
    if (attr[name] === 0) Object.assign(attr, { [name]: 200_000 });
  }
  const plants = SIDES.flatMap((realm) =>
    Array.from({ length: CELLS }, (_, i) => {
      // Round 0 uses kinds 1 to 15, round 1 starts at 16. Past the last kind it begins again at 1,
      // so the cells are filled in the last round too.
      const bid = plantId(1 + ((first + i) % kinds.length));
      const cskill = EDataUtil.getPlantEData(bid)?.cskill ?? [];
      return {
        realm,
        grid_id: i + 1,
        tid: tid++,
        bid,
        lev: 1 + (i % 5),
        attr,
        cskill: [...cskill],
      };
    }),
  );
  battle.receive(SC10211.of({ plants }));
}

function sendMonsters(battle: Battle, bids: readonly number[], type = 1): void {
  const mons = SIDES.flatMap((realm) =>
    bids.map((bid) => {
      const hp = '20000';
      const attr = Object.assign(new CAttrVO(), { hp_max: hp, mspd: 15_000 });
      const cskill = EDataUtil.getPlantMonsterEData(bid)?.cskill ?? [];
      return { realm, tid: tid++, bid, hp, type, attr, cskill: [...cskill] };
    }),
  );
  battle.receive(SC10212.of({ mons }));
}

/** Returns the uids of what is on the paths now. */
function call(battle: Battle): number[] {
  // Attack is the one value set here; the other attributes stay as AttrVO creates them.
  const attr = Object.assign(new AttrVO(), { atk: 30 });
  const calls = SIDES.flatMap((realm) =>
    [9001, 9002, 9003, 9004].map((bid) => {
      const cskill = EDataUtil.getEData('PlantEData', 'PlantCallEData', bid)?.cskill ?? [];
      return { realm, plant_grid_id: 1, tid: tid++, bid, pos: 3000, attr, cskill: [...cskill] };
    }),
  );
  battle.receive(SC10218.of({ calls }));
  return calls.map((each) => each.tid);
}

test.each([
  ['opponents', MatchType.BATTLE_TYPE_AGAINST, 2],
  ['partners', MatchType.BATTLE_TYPE_COORDINATION, 1],
])(
  'all plants, monsters and objects of %s fight, and leave nothing behind',
  async (_who, type, boss) => {
    const battle = await openBattle({ type });
    for (let round = 0; round * CELLS < kinds.length; round++) {
      plant(battle, round * CELLS);
      sendMonsters(battle, MONSTERS);
      battle.step(2000);
      const objects = call(battle);
      battle.step(4000);
      // Both sides are sent the full list, which includes the ids of the other side's objects.
      battle.receive(SC10208.of({ mons: SIDES.map((realm) => ({ realm, tid: objects })) }));
      // Another boss id in each round, starting at 2101. The type sent with it depends on the
      // mode.
      sendMonsters(battle, [2101 + round], boss);
      battle.step(6000);
    }
    expect(assetsMgr.totalHurtVal).toBeGreaterThan(100_000);
    // The layers are picked up before closing, so that the same nodes can be looked at afterwards.
    const { fighterNode, callNode, effectNode, topNode, bulletNode } = battle.map;
    battle.close();
    const layers = [fighterNode, callNode, effectNode, topNode, bulletNode];
    expect(layers.flatMap(({ children }) => children)).toEqual([]);
  },
);
