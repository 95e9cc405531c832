/*
 * Runs two clients, Rosemary and Basil, on one server and checks friendship, gifts, chat badges
 * and rankings from both sides. A controller sends a message, step lets both clients move on, and
 * the models or the server's player data show the outcome. Nothing can be read before that step.
 * Where the way to a friendship doesn't matter, befriendAtOnce writes it on the server directly.
 * Both games are new for each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { isHere, neighboursOf } from '../../../server/battle/neighbours';
import { Code } from '../../../server/Code';
import { did } from '../../../server/deeds';
import { appear, befriend as befriendAtOnce } from '../../../server/features/people/friendBooks';
import { receiveFromNeighbours } from '../../../server/features/people/friendGifts';
import { tell } from '../../../server/features/people/talks';
import type { Player } from '../../../server/Player';
import { MessageEvent } from '../../../src/core/MessageEvent';
import { ChatChannel } from '../../../src/dataEnum/ChatEnum';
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

/**
 * Moves both clients on together, so that what one sends can reach the other within the same call.
 */
function step(ms = 300): void {
  rose.stepBeside([basil], ms);
}

/**
 * Makes friends the way players do: Rosemary asks and Basil answers with 1 for yes; a 0 declines.
 * The step in between is needed, because his answer refers to a request that must have arrived.
 */
function befriend(): void {
  rose.modules.FriendController.send11405(basil.player.id);
  step();
  basil.modules.FriendController.send11407(rose.player.id, 1);
  step();
}

/**
 * Reports a finished battle to the server without playing it. The 90 rounds come back as the
 * team's result in the ranking test.
 */
function playWith(player: Player): void {
  did(rose.player, {
    kind: 'battle',
    type: MatchType.BATTLE_TYPE_COORDINATION,
    won: true,
    rounds: 90,
    bosses: 0,
    score: 0,
    others: [{ player, cards: [] }],
  });
}

test('a friend request is accepted, and hearts go both ways, once a day', async () => {
  befriend();
  const { FriendModel, FriendController } = rose.modules;
  const seen = () => FriendModel.findFriend(basil.player.id);
  expect([seen()?.is_online, basil.modules.FriendModel.friendApply.length]).toEqual([1, 0]);

  const hearts = basil.player.assets.friend_value;
  FriendController.send11412(basil.player.id);
  step();
  // The second heart on the same day must change nothing, so sendNum stays at 1 and Basil finds
  // one gift.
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
  // A new day resets what was sent, both the mark and the count, but is_recv stays at 1.
  expect([seen()?.is_send, seen()?.is_recv, FriendModel.sendNum]).toEqual([0, 1, 0]);

  // What a player misses while away is there when they return.
  for (const line of basil.network.sockets.connections) line.drop();
  // The short step keeps Basil away while the friendship ends. The 30 seconds after it give his
  // client time to return and learn of it.
  step(50);
  FriendController.send11409(basil.player.id);
  step(30_000);
  expect(FriendModel.getFriendNum()).toBe(0);
  expect(basil.modules.FriendModel.checkHasFriend(rose.player.id)).toBe(false);
});

test('hearts call only while they can be accepted, five a day', () => {
  const { FriendController, FriendModel } = rose.modules;
  const neighbours = neighboursOf(rose.server).filter(isHere).slice(0, 7);
  for (const one of neighbours) befriendAtOnce(rose.player, one);
  receiveFromNeighbours(rose.player);
  rose.tap('Main/ui_friend');
  step(2000);
  // Counts the live thanksBtn nodes in the whole tree below FriendSelf. The default argument is
  // evaluated again on a call without arguments, so each count starts from the current window.
  const beckoning = ({ children, live, name } = rose.find('FriendSelf')): number =>
    children.reduce((sum, child) => sum + beckoning(child), live && name === 'thanksBtn' ? 1 : 0);
  expect([beckoning() > 3, FriendModel.getGiftNum()]).toEqual([true, 7]);
  FriendController.send11415();
  step(1000);
  // Seven gifts minus the five allowed a day leave two in the list. They no longer count as gifts
  // to accept, so the number and the buttons are both at zero.
  expect([beckoning(), FriendModel.getGiftNum(), FriendModel.friendAwardSort.length]).toEqual([
    0, 0, 2,
  ]);
});

test("a neighbour's hearts can be accepted once a day, however often the player logs in", () => {
  const { player, server } = rose;
  befriendAtOnce(player, neighboursOf(server)[0] as Player);
  const hearts = player.assets.friend_value;
  const acceptAfterLogin = () => {
    server.enter(player);
    rose.modules.FriendController.send11415();
    step();
    return player.assets.friend_value - hearts;
  };
  // The gain is measured from the start of the test, not from the previous login. Three times 5
  // therefore means that the second and third logins added nothing, and 10 means one more gift on
  // the next day.
  expect([1, 2, 3].map(acceptAfterLogin)).toEqual([5, 5, 5]);
  rose.pass(DAY_MS);
  step();
  expect(acceptAfterLogin()).toBe(10);
});

test("the server's players were there at different times, and whenever they did something with a player", () => {
  const { FriendController, FriendModel } = rose.modules;
  const away = neighboursOf(rose.server).filter((one) => !isHere(one));
  // Whole minutes since the friend's last login: 150 seconds give 2. Somebody who isn't in the
  // friend list counts from time 0, which yields a huge number and fails the checks below.
  const minutesOf = ({ id }: Player) =>
    Math.floor((rose.server.seconds - (FriendModel.findFriend(id)?.login_time ?? 0)) / 60);
  const friends = away.slice(0, 10);
  for (const one of friends) befriendAtOnce(rose.player, one);
  step();
  const minutes = friends.map(minutesOf);
  expect(new Set(minutes).size).toBeGreaterThan(5);
  expect(Math.max(...minutes)).toBeLessThan(4 * 60);

  // The first ten became friends above, so away[10] is the first one who is still a stranger.
  const [writer, opponent, stranger] = [friends[0], friends[1], away[10]] as Player[];
  if (!writer || !opponent || !stranger) throw new Error('Nobody is away');
  tell(rose.player, writer, '你好');
  playWith(opponent);
  FriendController.send11405(stranger.id);
  step(6000);
  // For the stranger, 0 also proves that the request was accepted, since minutesOf finds a login
  // time only for friends.
  expect([writer, opponent, stranger].map(minutesOf)).toEqual([0, 0, 0]);
});

test('the list goes on counting the minutes since a friend left', () => {
  const friend = neighboursOf(rose.server).find((one) => !isHere(one));
  if (!friend) throw new Error('Nobody is away');
  appear(friend);
  befriendAtOnce(rose.player, friend);
  rose.tap('Main/ui_friend');
  step(2000);
  const minutes = () => Number.parseInt(rose.text('FriendSelf/offline'), 10);
  expect(minutes()).toBeLessThan(2);
  // Three minutes pass with the window open and without another request from the test, so the
  // label itself has to move on.
  step(180_000);
  expect(minutes()).toBeGreaterThan(1);
});

test('players who declined, or were friends before, can be asked again', () => {
  const { FriendController, FriendModel } = rose.modules;
  const { id } = basil.player;
  const found = () => {
    FriendController.send11404(id);
    step();
    return FriendModel.selfApplied(id);
  };
  FriendController.send11405(id);
  step();
  expect(found()).toBe(true);
  basil.modules.FriendController.send11407(rose.player.id, 0);
  step();
  expect(found()).toBe(false);
  befriend();
  // Read without a new search: becoming friends must clear the mark that befriend's own request
  // has set.
  expect(FriendModel.selfApplied(id)).toBe(false);
});

test("a friend's new name shows at once; two taps remove only one of several friends", () => {
  befriend();
  const { FriendModel } = rose.modules;
  const { id } = basil.player;
  basil.modules.RoleController.send10311('Bay', 0);
  step();
  expect(FriendModel.findFriend(id)?.name).toBe('Bay');

  rose.passMilestone();
  for (const one of neighboursOf(rose.server).slice(0, 4)) befriendAtOnce(rose.player, one);
  rose.tap('Main/ui_friend');
  step(1500);
  rose.tap('FriendSelf/bar/deleSprite');
  // The position is taken once, before the first tap. If the list closes the gap, the second tap
  // lands on the next friend's cross, and it must not remove that one: of five friends, four
  // remain.
  const cross = rose.find('FriendItem/delBtn').toWorld();
  for (let taps = 0; taps < 2; taps++) {
    rose.modules.tapNode(cross);
    step();
  }
  expect(FriendModel.getFriendNum()).toBe(4);
});

test('messages from a former friend are counted only in the chat', () => {
  befriend();
  basil.modules.ChatController.sendMsg(ChatChannel.Person, rose.player.id, 'Bye');
  step(1000);
  // The words on the badge of the friends button; an empty list means that it shows no number.
  const badge = () => rose.words(rose.find('Main/ui_friend/RedPoint'));
  expect(badge()).toEqual(['1']);
  // His open profile no longer offers to write to him.
  rose.modules.ChatController.send12010(basil.player.id);
  step(1500);
  const offers = () => rose.words(rose.find('PersonalInfoView/bottomBtnNode'));
  expect(offers()).toEqual(['私聊', '删除好友']);
  basil.modules.FriendController.send11409(rose.player.id);
  step(1000);
  expect(offers()).toEqual(['好友申请']);
  expect([badge(), rose.modules.ChatModel.getRedNum()]).toEqual([[], 1]);
});

test('when nothing can be done for all friends, the player is told why', () => {
  const { FriendController } = rose.modules;
  const told: unknown[] = [];
  rose.modules.EventMgr.on(MessageEvent.MESSAGE_CODE, (code: unknown) => told.push(code), told);
  befriend();
  // Drops the codes that making friends has caused, so that the final comparison sees just those
  // of the actions below.
  told.length = 0;
  // The first send11414 succeeds without a code. The second finds no friend left to give to, which
  // explains why four refusable actions end in three codes.
  for (const act of ['send11414', 'send11414', 'send11418'] as const) {
    FriendController[act]();
    step();
  }
  // With Basil, these 49 make 50 friends. The recommendations are fetched first, then all of them
  // are asked at once, which is refused at this number.
  for (const one of neighboursOf(rose.server).slice(0, 49)) befriendAtOnce(rose.player, one);
  FriendController.send11401();
  step();
  FriendController.send11406();
  step();
  expect(told).toEqual([Code.ALL_FRIENDS_HAVE_GIFTS, Code.NO_FRIEND_AWAY, Code.TOO_MANY_FRIENDS]);
});

test('a neighbour accepts after a while, and also sends requests', () => {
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

test("a season's best teams get their reward, and everybody is in the rankings", () => {
  const { RankModel, RankController } = rose.modules;
  playWith(basil.player);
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

  // Neighbours play, too: within a few days one of them overtakes another.
  rose.pass(7 * DAY_MS);
  RankController.send11100();
  step(30_000);
  expect(RankModel.fightLocal?.roles.some(({ chg_index }) => chg_index > 0)).toBe(true);

  // Together with the seven days above, this makes 28 days, the same span as for one season in the
  // loop below.
  rose.pass(21 * DAY_MS);
  step();
  expect(RankModel.getIsGet()).toBe(1);
  const { diamond } = rose.player.assets;
  RankController.send11310();
  step();
  RankController.send11310();
  step();
  expect([rose.player.assets.diamond - diamond, RankModel.getIsGet()]).toEqual([300, 0]);

  // Two unclaimed seasons bring two rewards.
  for (let seasons = 0; seasons < 2; seasons++) {
    playWith(basil.player);
    rose.pass(28 * DAY_MS);
    step(30_000);
  }
  RankController.send11310();
  step();
  // The difference still counts from before the first claim: 300 from then and 300 for each of the
  // two seasons make 900.
  expect([rose.player.assets.diamond - diamond, RankModel.getIsGet()]).toEqual([900, 0]);
});
