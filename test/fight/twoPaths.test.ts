/*
 * Checks that skills keep to one of the two paths of an adventure map. Before each test,
 * `beforeEach` opens a battle with one plant and lets `march` line up four monsters per path,
 * which the tests share through `left` and `right`. `run` plays a skill script on the leading
 * monster of the left path, and `damage` reads what it did to a row. The other tests ask a monster
 * for its neighbours, or let plants with thorns work on longer rows.
 */
import { beforeEach, expect, test } from 'vitest';
import { SkillEnum as Id } from '../../src/dataEnum/FightSkillEnum';
import type { SkillScript } from '../../src/dataEnum/scriptArguments';
import { assetsMgr } from '../../src/fight';
import { MapType } from '../../src/fight/enums';
import type { PlayRole } from '../../src/fight/roles/PlayRole';
import { skillLib } from '../../src/fight/skill/skillLib';
import type { Monster } from '../../src/fight/types';
import { AttrVOCodeType as Code, MatchType } from '../../src/proto/codes';
import { addMonster, addPlant, SMALL } from './field';
import { type Battle, openBattle } from './openBattle';

let battle: Battle;
let plant: PlayRole;
/** Four on each path, one behind the other, numbered alternately. */
let [left, right]: Monster[][] = [];

beforeEach(async () => {
  const type = MatchType.BATTLE_TYPE_ADVENTURE;
  battle = await openBattle({ type, risk_id: 2, map_bid: 2 });
  plant = addPlant(battle);
  march(5000);
});

/**
 * Can be called again within a test: it first removes the eight monsters with uids 1 to 8, then
 * puts new ones with the same uids in `left` and `right`. Monsters taken from these rows earlier
 * are stale afterwards.
 */
function march(first: number): void {
  assetsMgr.delMapRolesByMapType(
    MapType.MAP_SELF,
    [...Array(8)].map((_, i) => i + 1),
  );
  const places = [0, 200, 400, 600].map((behind) => first - behind);
  // With `first` at 5000, the left path gets uids 1, 3, 5, 7 at 5000, 4800, 4600, 4400, and the
  // right one 2, 4, 6, 8 one unit further back. A monster's nearest neighbour is thus on the other
  // path, so a search by distance alone would find it.
  [left, right] = [0, 1].map((path) =>
    places.map((at, i) =>
      addMonster(battle, { uid: 1 + 2 * i + path, path, pos: at - path, hp: 1e6 }),
    ),
  );
  battle.step(17);
}

/**
 * Hurt is stored as a negative number. Subtracting from 0 instead of negating avoids -0, which
 * `toEqual` doesn't accept as 0.
 */
const damage = (monsters: Monster[] = []) =>
  monsters.map((monster) => 0 - Number(monster._preHurt));
/**
 * Only the first monster on the left is passed as a target, so whatever else gets hurt was found
 * by the script itself.
 */
const run = ([id, args]: SkillScript) =>
  skillLib.runSkillScript<Id>({ bid: 1 }, id, plant, args, left?.slice(0, 1) ?? []);

test('skills that reach behind a monster skip those on the other path', () => {
  // The target itself gets nothing from this script; the three behind it get 20 each.
  run([Id.SKILL_RANGE, [Code.ATK, 90, 1_000_000]]);
  expect([damage(left), damage(right)]).toEqual([
    [0, 20, 20, 20],
    [0, 0, 0, 0],
  ]);
});

test('chains from monster to monster stay on their path', () => {
  // The rates apply link by link: 1,000,000 does 20, 500,000 does 10 and 250,000 does 5. The
  // fourth monster gets nothing, as there is no fourth rate.
  run([Id.SKILL_LINK, [Code.ATK, 1_000_000, 500_000, 250_000]]);
  expect([damage(left), damage(right)]).toEqual([
    [20, 10, 5, 0],
    [0, 0, 0, 0],
  ]);
});

test('a monster finds neighbours on its own path, and where the paths meet also on the other', () => {
  // Reads `left` at each call, because `march` replaces the row in between.
  const around = () =>
    left?.[0]?.getSelfRange({ bid: 1, radius: 90 })?.map((unit) => unit.getData()?.getUid());
  expect(around()).toEqual([3, 5, 7]);
  march(9990);
  expect(around()).toEqual(expect.arrayContaining([2, 4]));
});

test('thorns prick anyone walking by, on either path', () => {
  // Twenty per path, from 0 to 9500 in steps of 500, so that some are near the plants wherever
  // these stand. The uids 100 to 119 and 120 to 139 don't clash with those of `march`.
  const monsters = [0, 1].map((path) =>
    [...Array(20)].map((_, i) =>
      addMonster(battle, { uid: 100 + 20 * path + i, path, pos: 500 * i, hp: 1e6, bid: SMALL }),
    ),
  );
  const attr = { turn_speed: 3600, atk_now_hp: 15_000, atk_thorns: 30 };
  addPlant(battle, { cell: 5, bid: 10201, skills: [202], attr });
  addPlant(battle, { cell: 6, bid: 10201, skills: [202], attr });
  battle.step(5000);
  const hurt = monsters.map((all) => all.some((monster) => Number(monster.getHp()) < 1e6));
  expect(hurt).toEqual([true, true]);
});
