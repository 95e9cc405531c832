import { beforeEach, expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { did } from '../../../server/deeds';
import { MatchType } from '../../../src/proto/codes';
import { Game } from '../../game/Game';

const DAY_MS = 86_400_000;

let rose: Game;
let basil: Game;

beforeEach(async () => {
  rose = await Game.enter();
  basil = await rose.beside();
  basil.enter('Basil', 'Basil');
  for (const game of [rose, basil]) gain(game.player, { score: 500 });
  step();
});

function step(ms = 300): void {
  rose.stepBeside([basil], ms);
}

function befriend(): void {
  rose.modules.FriendController.send11405(basil.player.id);
  step();
  basil.modules.FriendController.send11407(rose.player.id, 1);
  step();
}

test('who asks is accepted, and hearts go both ways, once a day', async () => {
  befriend();
  const { FriendModel, FriendController } = rose.modules;
  const seen = () => FriendModel.findFriend(basil.player.id);
  expect([seen()?.is_online, basil.modules.FriendModel.friendApply.length]).toEqual([1, 0]);

  const hearts = basil.player.assets.friend_value;
  FriendController.send11412(basil.player.id);
  step();
  FriendController.send11412(basil.player.id);
  step();
  expect([seen()?.is_send, FriendModel.sendNum]).toEqual([1, 1]);
  expect(basil.modules.FriendModel.getGiftNum()).toBe(1);
  basil.modules.FriendController.send11415();
  step();
  basil.modules.FriendController.send11413(rose.player.id);
  step();
  expect([basil.player.assets.friend_value - hearts, seen()?.is_recv]).toEqual([5, 1]);

  rose.pass(DAY_MS);
  step();
  expect([seen()?.is_send, seen()?.is_recv, FriendModel.sendNum]).toEqual([0, 1, 0]);

  // What one doesn't see while he is away, he finds when he comes back.
  for (const line of basil.network.sockets.connections) line.drop();
  step(50);
  FriendController.send11409(basil.player.id);
  step(30_000);
  expect(FriendModel.getFriendNum()).toBe(0);
  expect(basil.modules.FriendModel.checkHasFriend(rose.player.id)).toBe(false);
});

test('a neighbour accepts after a while, and asks by himself', () => {
  const { FriendModel, FriendController } = rose.modules;
  FriendController.send11401();
  step();
  expect(FriendModel.recommendList.map(({ name }) => name)).toContain('Basil');
  FriendController.send11406();
  step(5000);
  expect(FriendModel.getFriendNum()).toBe(4);
  step(20_000);
  expect(FriendModel.getApplyNum()).toBe(1);
});

test('the best teams of a season get their reward, and everybody stands in the ranks', () => {
  const { RankModel, RankController } = rose.modules;
  did(rose.player, {
    kind: 'battle',
    type: MatchType.BATTLE_TYPE_COORDINATION,
    won: true,
    rounds: 90,
    bosses: 0,
    score: 0,
    others: [{ player: basil.player, cards: [] }],
  });
  rose.pass(11_000);
  RankController.send11100();
  RankController.send11101();
  RankController.send11103();
  step();
  expect(RankModel.fightLocal?.roles.length).toBe(20);
  const [best] = RankModel.teamtLocal?.roles ?? [];
  expect([best?.first, best?.sub_roles.map(({ name }) => name).sort()]).toEqual([
    90,
    ['Basil', 'Rosemary'],
  ]);
  expect([RankModel.riskLocal?.my_index, RankModel.getIsGet()]).toEqual([0, 0]);

  // Neighbours play, too.
  rose.pass(DAY_MS);
  RankController.send11100();
  step(30_000);
  expect(RankModel.fightLocal?.roles.some(({ chg_index }) => chg_index > 0)).toBe(true);

  rose.pass(27 * DAY_MS);
  step();
  expect(RankModel.getIsGet()).toBe(1);
  const { diamond } = rose.player.assets;
  RankController.send11310();
  step();
  RankController.send11310();
  step();
  expect([rose.player.assets.diamond - diamond, RankModel.getIsGet()]).toEqual([300, 0]);
});
