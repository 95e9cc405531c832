import { expect, test } from 'vitest';
import { SkillEnum } from '../../src/dataEnum/FightSkillEnum';
import { assetsMgr } from '../../src/fight';
import { FightAnimEffect } from '../../src/fight/effect/FightAnimEffect';
import { HitLabel } from '../../src/fight/effect/HitLabel';
import { LightLink } from '../../src/fight/effect/LightLink';
import { MapType } from '../../src/fight/enums';
import type { LinkLightPlayer } from '../../src/fight/player/LinkLightPlayer';
import type { SkillRow } from '../../src/fight/types';
import { PoolType } from '../../src/util/PoolType';
import { addMonster, addPlant } from './field';
import { type Battle, openBattle } from './openBattle';

const HIT = '10002';
const skill: SkillRow = { bid: 1, res: [[0, HIT]], script: [[SkillEnum.SKILL_BUFF, [0]]] };

const beams = ({ map }: Battle) => map.effectNode.getComponentsInChildren(LightLink);
const labels = ({ map }: Battle) => map.topNode.getComponentsInChildren(HitLabel);
const effects = ({ map }: Battle) => map.effectNode.getComponentsInChildren(FightAnimEffect);

test('ten numbers rise in a cell at a time, and leave it free', async () => {
  const battle = await openBattle();
  const monster = addMonster(battle);
  battle.step(17);
  for (let i = 0; i < 12; i++) assetsMgr.showLabel(monster, 5, i === 0);
  expect(labels(battle)).toHaveLength(10);
  const [first] = labels(battle);
  const from = first?.node.y ?? 0;
  battle.step(26 * 17);
  expect((first?.node.y ?? 0) - from).toBeCloseTo(78, -1);
  battle.step(60);
  expect(labels(battle)).toHaveLength(0);
  assetsMgr.showLabel(monster, 5, false);
  expect(labels(battle)).toHaveLength(1);
});

test('beams join the monsters of a chain, also when one of them dies', async () => {
  const battle = await openBattle();
  const plant = addPlant(battle);
  const chain = [1, 2, 3, 4].map((i) => addMonster(battle, { uid: 5000 + i, pos: 1000 * i }));
  const link: LinkLightPlayer = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_LINK_LIGHT);
  link.setLinkArgs(skill);
  for (const monster of chain) link.addLinkRole(monster);
  plant.addPlayer(link);
  battle.step(34);
  expect(beams(battle)).toHaveLength(3);
  const [first, second, third] = chain;
  if (second) assetsMgr.delMonster(second);
  battle.step(17);
  expect(beams(battle).map(({ _from, _to }) => [_from, _to])).toContainEqual([first, third]);
  battle.step(600);
  expect(beams(battle)).toHaveLength(0);
});

test('an effect leaves with its unit, and nothing plays on into the next battle', async () => {
  const battle = await openBattle();
  const monster = addMonster(battle);
  const layer = battle.map.effectNode;
  assetsMgr.playAnimationLoop(monster, HIT, FightAnimEffect, layer).setFollowRole(monster);
  battle.step(34);
  expect(effects(battle)).toHaveLength(1);
  assetsMgr.delMonster(monster);
  battle.step(1000);
  expect(effects(battle)).toHaveLength(0);

  assetsMgr.playAnimationLoop(null, HIT, FightAnimEffect, layer);
  assetsMgr.changeCharHP(MapType.MAP_TARGET, 2);
  battle.step(100);
  expect(layer.children).toHaveLength(2);
  const again = await openBattle();
  expect(again.map.effectNode.children).toHaveLength(0);
  assetsMgr.getFullScreenEffect('gust', MapType.MAP_SELF);
  battle.step(50);
  expect(again.map.effectNode.children).toHaveLength(1);
  battle.step(1200);
  expect(again.map.effectNode.children).toHaveLength(0);
});
