/*
 * Checks what is seen and heard around the fighters: rising numbers, health bars, beams,
 * animations and the sound of shots. The tests open a battle, put units on the field, cause
 * something through assetsMgr or a server message, and move time on with battle.step. The result
 * is then read from the layers of the map, mostly by counting components. A battle has to be open
 * first, because units are added and layers are found through it.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { AudioClip, Label, resources, screen } from '../../engine';
import { AudioMgr } from '../../src/core/AudioMgr';
import { assetsMgr } from '../../src/fight';
import { FightAnimEffect } from '../../src/fight/effect/FightAnimEffect';
import { HitLabel } from '../../src/fight/effect/HitLabel';
import { LightLink } from '../../src/fight/effect/LightLink';
import { FightNumberFontType, MapType } from '../../src/fight/enums';
import type { LinkLightPlayer } from '../../src/fight/player/LinkLightPlayer';
import { playFightSound } from '../../src/fight/playFightSound';
import { doPreSkill } from '../../src/fight/skill/firstStage';
import type { SkillRow } from '../../src/fight/types';
import { SC10235, SC10236, SC10237 } from '../../src/proto/ProtoMessages';
import { PoolType } from '../../src/util/PoolType';
import { addMonster, addPlant, BOSS, SMALL } from './field';
import { type Battle, follow, openBattle } from './openBattle';

const HIT = '10002';

/**
 * These helpers search their layer anew on each call, so a result shows one moment and has to be
 * fetched again after a step.
 */
const beams = ({ map }: Battle) => map.effectNode.getComponentsInChildren(LightLink);
const labels = ({ map }: Battle) => map.topNode.getComponentsInChildren(HitLabel);
const effects = ({ map }: Battle) => map.effectNode.getComponentsInChildren(FightAnimEffect);

test('up to ten numbers rise in a cell at a time, then leave it free', async () => {
  const battle = await openBattle();
  // Without a position of their own, the twelve stand on the same spot, which is two more than the
  // numbers allowed there.
  const crowd = Array.from({ length: 12 }, (_, i) => addMonster(battle, { uid: i + 1 }));
  battle.step(17);
  for (const monster of crowd) assetsMgr.showLabel(monster, 5, true);
  expect(labels(battle)).toHaveLength(10);
  const [first] = labels(battle);
  const from = first?.node.y ?? 0;
  // This makes 442 ms. A precision of -1 accepts a difference below 5, so the number must have
  // risen by 30 to 40. After 60 ms more it has to be gone.
  battle.step(26 * 17);
  expect((first?.node.y ?? 0) - from).toBeCloseTo(35, -1);
  battle.step(60);
  expect(labels(battle)).toHaveLength(0);
  // If numbers that have left still counted towards the limit of ten, this one wouldn't appear.
  for (const monster of crowd.slice(0, 1)) assetsMgr.showLabel(monster, 5, true);
  expect(labels(battle)).toHaveLength(1);
});

test('where monsters appear, numbers end below the names', async () => {
  const battle = await openBattle();
  const monster = addMonster(battle, { realm: MapType.MAP_TARGET, pos: 0 });
  battle.step(17);
  assetsMgr.showLabel(monster, 5, true);
  // The energy gained adds a second number near the start of the path, so both kinds are held to
  // the limit below.
  battle.receive(SC10235.of({ realm: MapType.MAP_TARGET, pos: 0, sp: 10 }));
  expect(labels(battle)).toHaveLength(2);
  // Checks the limit at each step until the last number has left. The condition also keeps
  // Math.max from getting an empty list.
  for (; labels(battle).length > 0; battle.step(17)) {
    const tops = labels(battle).map(({ node }) => node.toWorld().y + 16);
    expect(Math.round(Math.max(...tops))).toBeLessThanOrEqual(screen.visibleSize.height - 54);
  }
});

test('normal damage is only shown for bosses; hits add up while their number rises', async () => {
  const battle = await openBattle();
  const [small, boss, other] = [SMALL, BOSS, BOSS].map((bid, i) =>
    addMonster(battle, { uid: 5001 + i, bid }),
  );
  battle.step(17);
  // Hits the small monster and the first boss alike, then returns the texts of whatever numbers
  // are up, in the order of the layer.
  const hit = (damage: number) => {
    for (const unit of [small, boss]) if (unit) assetsMgr.showLabel(unit, damage, false);
    return labels(battle).map(({ node }) => node.child('label')?.getComponent(Label)?.text);
  };
  const written = (damage: number, font = FightNumberFontType.NORMAL) =>
    assetsMgr.getFightNumber(damage, font);
  // One text each time: the small monster shows none, and the boss's 5 grows to 12 instead of a
  // second number appearing.
  expect([hit(5), hit(7)]).toEqual([[written(5)], [written(12)]]);
  if (other) assetsMgr.showLabel(other, 4, false);
  expect(hit(1)).toEqual([written(13), written(4)]);
  // The sum goes on through a critical hit: 13 + 20 + 1 = 34. It takes the critical font, keeps it
  // for the normal hit that follows, and now comes after the other boss's 4.
  if (boss) assetsMgr.showLabel(boss, 20, true);
  expect(hit(1)).toEqual([written(4), written(34, FightNumberFontType.CRIT)]);
  // By now the numbers have left, so the sum starts again at 3 and not at 37.
  battle.step(600);
  expect(hit(3)).toEqual([written(3)]);
  // The next boss reuses its node, but has a number of its own.
  assetsMgr.delMonster(boss ?? null);
  const next = addMonster(battle, { uid: 5004, bid: BOSS });
  expect(next).toBe(boss);
  battle.step(17);
  expect(hit(2)).toEqual([written(3), written(2)]);
  // A text gets a label of its own and doesn't end the sum: the next hit still makes 2 + 2 = 4.
  assetsMgr.showLabel(next, '$', null);
  expect(hit(2)).toEqual([written(3), written(4), '$']);
});

test('on a slow connection, the first shots are heard together as one', async () => {
  const battle = await openBattle();
  onTestFinished(() => void vi.restoreAllMocks());
  const answers: (() => void)[] = [];
  // Loading hangs until the test calls the stored answers, which is how the slow connection is
  // imitated.
  vi.spyOn(resources.source, 'read').mockImplementation(({ path }, answer) => {
    answers.push(() => answer(null, new AudioClip(path, '', 1)));
  });
  const play = vi.spyOn(AudioMgr, 'playSoundByUrl');
  const shoot = () => {
    for (let shot = 0; shot < 5; shot++) {
      playFightSound('luck');
      battle.step(200);
    }
    // Taking the answers out of the list leaves none for the next round. The calls of the spy are
    // emptied the same way, so each round counts its own.
    for (const answer of answers.splice(0)) answer();
    return play.mock.calls.splice(0).length;
  };
  // In the first round five shots wait for the clip and are played as one. In the second it is
  // there, and each shot is heard.
  expect([shoot(), shoot()]).toEqual([1, 5]);
});

test.each([
  // One of them has stepped aside by then.
  ['a step apart', [6, 7], 2, 3],
  ['in one cell', [7], 4, 1],
  ['along six cells', [6, 7, 8, 9, 10, 11], 3, 2],
  ['with space between them', [6, 7, 9, 11], 1, 4],
])('monsters %s show their health where it can be read', async (_, cells, each, seen) => {
  const battle = await openBattle();
  // A cell is 50 pixels long, and monsters within it stand 10 apart: two each in cells 6 and 7
  // gives 300, 310, 350 and 360.
  const places = cells.flatMap((cell) =>
    Array.from({ length: each }, (_, i) => 50 * cell + 10 * i),
  );
  // Turns pixels of a path of 1420 into ten-thousandths. Rounding up keeps a monster from ending
  // just before its cell: 300 becomes 2113, which is 300.05 pixels, while 2112 would be 299.9.
  const monsters = places.map((pixel, i) =>
    addMonster(battle, { uid: i + 1, pos: Math.ceil((pixel / 1420) * 10_000), most: 2000 }),
  );
  battle.step(170);
  const shown = monsters.filter(({ node }) => node.find('life')?.opacity === 255);
  expect(shown).toHaveLength(seen);
});

test('energy gained is shown where it comes from', async () => {
  const battle = await openBattle();
  const [own, other] = [MapType.MAP_SELF, MapType.MAP_TARGET].map(
    (side) => assetsMgr.getCharacterData(side)?.realm,
  );
  const places = [
    SC10235.of({ realm: own, pos: 0, sp: 10 }),
    SC10236.of({ realm: own, grid_id: 1, sp: 20 }),
    SC10236.of({ realm: other, grid_id: 1, sp: 20 }),
    SC10237.of({ realm: own, sp: 30 }),
  ].map((message) => {
    battle.receive(message);
    // The newest number is the last one in the layer, so the earlier ones needn't have left. A
    // missing label becomes NaN, which can't match a place.
    const label = labels(battle).at(-1);
    return [label?.node.x, label?.node.y].map((place) => Math.round(place ?? Number.NaN));
  });
  // The start of the path, above a plant on either side, and the upper edge of the call button.
  expect(places).toEqual([
    [-300, -450],
    [-196, -110],
    [196, 292],
    [0, -406],
  ]);
});

test('beams connect the monsters of a chain, even when one of them dies', async () => {
  const battle = await openBattle();
  const plant = addPlant(battle);
  const chain = [1, 2, 3, 4].map((i) => addMonster(battle, { uid: 5000 + i, pos: 1000 * i }));
  const link: LinkLightPlayer = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_LINK_LIGHT);
  // The chain is complete before the plant gets the link. Four monsters in a row make three beams.
  for (const monster of chain) link.addLinkRole(monster);
  plant.addPlayer(link);
  battle.step(34);
  expect(beams(battle)).toHaveLength(3);
  const [first, second, third] = chain;
  if (second) assetsMgr.delMonster(second);
  battle.step(17);
  // The gap left by the second monster is closed by a beam from the first to the third. Its place
  // among the beams doesn't matter.
  expect(beams(battle).map(({ _from, _to }) => [_from, _to])).toContainEqual([first, third]);
  battle.step(600);
  expect(beams(battle)).toHaveLength(0);
});

test('a spell is always shown, but only once at a time on each cell', async () => {
  const battle = await openBattle();
  const caster = addMonster(battle);
  const spell: SkillRow = { bid: 1, magic_res: [[0, '15001']] };
  battle.step(500);
  const seen = [1, 2, 3].map(() => {
    // No time passes between the two casts, so the second finds the first effect still there. The
    // 3000 ms afterwards let it end, and the next round shows one again.
    for (let i = 0; i < 2; i++) doPreSkill(caster, [], spell);
    const count = effects(battle).length;
    battle.step(3000);
    return count;
  });
  expect(seen).toEqual([1, 1, 1]);
});

test('an effect leaves with its unit, and nothing carries over into the next battle', async () => {
  const battle = await openBattle();
  const monster = addMonster(battle);
  const layer = battle.map.effectNode;
  assetsMgr.playAnimationLoop(monster, HIT, FightAnimEffect, layer).setFollowRole(monster);
  battle.step(34);
  expect(effects(battle)).toHaveLength(1);
  assetsMgr.delMonster(monster);
  battle.step(1000);
  expect(effects(battle)).toHaveLength(0);

  // This loop has no unit to leave with, so it is still there when the next battle opens. With the
  // two effects of the lost life, the layer holds three.
  assetsMgr.playAnimationLoop(null, HIT, FightAnimEffect, layer);
  assetsMgr.changeCharHP(MapType.MAP_TARGET, 2);
  battle.step(100);
  // The wind, and the breaking heart.
  expect(layer.children).toHaveLength(3);
  const again = await openBattle();
  expect(again.map.effectNode.children).toHaveLength(0);
  // The new battle must still be able to show effects, and this one ends by itself within 1250 ms.
  assetsMgr.getFullScreenEffect('gust', MapType.MAP_SELF);
  battle.step(50);
  expect(again.map.effectNode.children).toHaveLength(1);
  battle.step(1200);
  expect(again.map.effectNode.children).toHaveLength(0);
});

test("a revived monster doesn't take back effects that are in use elsewhere", async () => {
  const battle = await openBattle();
  follow();
  const monster = addMonster(battle);
  const play = () => {
    const layer = battle.map.effectNode;
    return assetsMgr.playAnimationLoop(null, HIT, FightAnimEffect, layer);
  };
  const effect = play();
  effect.setFollowRole(monster);
  monster.addBuffEffect(effect);
  // Takes the whole default health of 1000, so the monster dies and its effect becomes free.
  monster.changeHP(1000, 1, null);
  battle.step(34);
  // The same object is handed out again, now without a unit. If the monster still listed it after
  // its revival, two owners would share one effect.
  expect(play()).toBe(effect);
  monster.updateHP('40');
  battle.step(17);
  expect(monster._buffEffects).toEqual([]);
});
