/*
 * Sends the client's numbered union requests and reads the outcome from the client's models, the
 * server's player and the screen. Two new players, with the level and means for a union, are made
 * before each test, so nothing carries over. A request shows its effect only after time is
 * stepped, which is why `step` follows the requests. `found` and `joinRose` bring about the usual
 * starting point, a union led by Rose with Basil in it. Some tests also let days pass or have
 * neighbours act by themselves.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Node } from '../../../engine';
import { gain } from '../../../server/assets';
import { bonusesOf } from '../../../server/bonuses';
import { Code } from '../../../server/Code';
import { did } from '../../../server/deeds';
import { union } from '../../../server/features/people/union';
import { unionOf } from '../../../server/features/people/unionBooks';
import { ChatChannel } from '../../../src/dataEnum/ChatEnum';
import { AttrVOCodeType, MatchType } from '../../../src/proto/codes';
import { CS15702, SC15702 } from '../../../src/proto/ProtoMessages';
import { Game } from '../../game/Game';

const DAY_MS = 86_400_000;
const LOGO = 10_003;

let rose: Game;
let basil: Game;

beforeEach(async () => {
  rose = await Game.enter();
  basil = await rose.beside();
  basil.enter('Basil', 'Basil');
  for (const game of [rose, basil]) {
    game.player.level = 6;
    gain(game.player, { score: 600, diamond: 1000, gold: 1000 });
  }
  step();
});

/**
 * The default has to be long enough for a request to reach the server and for its answer to come
 * back.
 */
function step(ms = 300): void {
  rose.stepBeside([basil], ms);
}

/** Rose's union, which approves new members. */
function found(name = 'Rose Garden'): void {
  rose.modules.UnionController.send15702(name, LOGO, true, 1);
  step();
}

/**
 * Needs a union founded before, as the id would be 0 otherwise. The application must have arrived
 * before Rose can agree to it, hence the step between the two requests.
 */
function joinRose(): void {
  basil.modules.UnionController.send15703(rose.modules.UnionModel.getUnion()?.id ?? 0);
  step();
  rose.modules.UnionController.send15711(basil.player.id, true);
  step();
}

const nameOf = ({ modules }: Game) => modules.UnionModel.getUnion()?.name;

test('a text typed for one union is not sent to the next', () => {
  const { UnionController } = rose.modules;
  found();
  rose.passMilestone();
  rose.tap('Main/ui_friend');
  step(1000);
  rose.tapText('公会');
  step(1000);
  rose.type('panel2/chat/editBox', 'Between us');
  // Rose is the only member, so she may leave although she is the chairman.
  UnionController.send15704();
  step();
  found('Second');
  expect(rose.text('panel2/chat/editBox/text')).toBe('');
});

test('a union is founded once, asked, joined, handed over and left', () => {
  const { UnionModel, UnionController } = rose.modules;
  const { diamond } = rose.player.assets;
  found();
  found('Second');
  // The second founding changes neither the name nor the purse: 300 diamonds are gone, not 600.
  // Post 2 is the chairman's.
  expect([nameOf(rose), UnionModel.union?.pos, diamond - rose.player.assets.diamond]).toEqual([
    'Rose Garden',
    2,
    300,
  ]);

  basil.modules.UnionController.send15709('rose');
  basil.modules.UnionController.send15703(UnionModel.getUnion()?.id ?? 0);
  step();
  // An application is visible on both sides: Rose counts one applicant, and Basil lists one union
  // he has asked.
  expect([UnionModel.getUnionApplyNum(), basil.modules.UnionModel.applyList.length]).toEqual([
    1, 1,
  ]);
  UnionController.send15711(basil.player.id, true);
  step();
  expect([nameOf(basil), UnionModel.getUnion()?.cur_num, UnionModel.getUnionApplyNum()]).toEqual([
    'Rose Garden',
    2,
    0,
  ]);
  expect(basil.modules.UnionModel.applyList).toEqual([]);

  // A chairman can't abandon the others, nor can a member remove him.
  UnionController.send15704();
  basil.modules.UnionController.send15706(rose.player.id);
  step();
  expect([nameOf(rose), nameOf(basil)]).toEqual(['Rose Garden', 'Rose Garden']);
  // Post 2 hands over the chair: Basil gets it, and Rose falls back to 0, an ordinary member. Only
  // then does her second request to leave succeed, and the union lives on with one member.
  UnionController.send15705(basil.player.id, 2);
  step();
  expect([UnionModel.union?.pos, basil.modules.UnionModel.union?.pos]).toEqual([0, 2]);
  UnionController.send15704();
  step();
  expect([UnionModel.inUnion, basil.modules.UnionModel.getUnion()?.cur_num]).toEqual([false, 1]);
});

test('a player removed while away finds no union, and their requests still stand', async () => {
  found();
  joinRose();
  for (const line of basil.network.sockets.connections) line.drop();
  step(50);
  rose.modules.UnionController.send15706(basil.player.id);
  // Half a minute is time enough for Basil to connect again, and his client has to learn by then
  // that he is no longer a member.
  step(30_000);
  expect([basil.modules.UnionModel.inUnion, rose.modules.UnionModel.getUnion()?.cur_num]).toEqual([
    false,
    1,
  ]);
  await rose.restartServer();
  step(30_000);
  expect([nameOf(rose), rose.modules.UnionModel.union?.pos]).toEqual(['Rose Garden', 2]);
});

test('members requested as the connection breaks are shown after it is restored', () => {
  const { UIID, uiManager } = rose.modules;
  found();
  const { network } = rose;
  const { carry } = network;
  // Nothing is delivered while the view opens, so its request for the members is lost.
  network.carry = () => {};
  uiManager.open(UIID.UIUnionInfo);
  step(500);
  // Delivery has to work again before the line is dropped; otherwise the new connection would be
  // mute too. The view stays open, so the members must appear in it without being opened anew.
  network.carry = carry;
  network.sockets.connections.at(-1)?.drop();
  step(3000);
  expect(rose.words(rose.find('UnionInfo'))).toContain('Rosemary');
});

test('a member who has declined a friend request can be asked again, in the same list', () => {
  const { UIID, uiManager } = rose.modules;
  found();
  joinRose();
  uiManager.open(UIID.UIUnionInfo);
  step(2000);
  // There is none next to the player themselves.
  const buttons = (node = rose.find('UnionInfo/listView')): Node[] =>
    node.name === 'friendNode' && node.live ? [node] : node.children.flatMap((one) => buttons(one));
  const ask = () => {
    for (const button of buttons()) rose.modules.tapNode(button);
    step();
    rose.tap('Notify/confirmBtn');
    step();
  };
  ask();
  expect(buttons()).toHaveLength(0);
  const { FriendController, FriendModel } = basil.modules;
  // The 0 declines the request. Basil's list is then empty again, so the single application found
  // below is the second one.
  FriendController.send11407(rose.player.id, 0);
  step();
  ask();
  expect([buttons().length, FriendModel.friendApply.length]).toEqual([0, 1]);
  expect(rose.words(rose.find('Canvas')).join()).not.toContain('拒绝');
});

test('building and winning raise the union; each step is claimed once a week', () => {
  found();
  joinRose();
  const { UnionModel, UnionController } = rose.modules;
  const coins = () => rose.player.assets.union_coin;
  const before = coins();
  for (let i = 0; i < 2; i++) {
    UnionController.send15724(2);
    step();
  }
  // Both numbers are totals after the two requests.
  expect([coins() - before, UnionModel.nuionBuild?.exp]).toEqual([25, 20]);
  // An attribute that is absent from the bonuses counts as 0. Subtracting the value for another
  // kind of battle leaves what applies only in co-op battles.
  const hurtIn = (battle: MatchType) =>
    new Map(bonusesOf(basil.player, battle)).get(AttrVOCodeType.HURT) ?? 0;
  const [together, alone] = [MatchType.BATTLE_TYPE_COORDINATION, MatchType.BATTLE_TYPE_AGAINST];
  expect(hurtIn(together) - hurtIn(alone)).toBe(10_000);

  for (let i = 0; i < 20; i++) {
    const type = MatchType.BATTLE_TYPE_COMPETITION;
    const won = { kind: 'battle', type, won: true, rounds: 9, bosses: 0, score: 0 } as const;
    // The wins are reported straight to the server as Basil's deeds, without any battle being
    // played. They count for the union, so Rose sees them in her own goals.
    did(basil.player, { ...won, others: [] });
  }
  // No request for the new count is sent here, so more time passes than after a request.
  step(11_000);
  expect([UnionModel.getTargetValue(1), UnionModel.targetCanTake(1)]).toEqual([20, true]);
  UnionController.send15708(1);
  step();
  UnionController.send15708(1);
  step();
  // The two claims together add 60 coins to the 25 from building: 25 + 60 = 85.
  expect([coins() - before, UnionModel.targetTaked(1)]).toEqual([85, true]);

  rose.pass(7 * DAY_MS);
  step();
  const builds = UnionModel.nuionBuild?.build_list.map(({ times }) => times);
  // After seven days the goal can be claimed again, and the counts of all three ways to build are
  // back at 0.
  expect([UnionModel.targetTaked(1), builds]).toEqual([false, [0, 0, 0]]);
});

test('a video builds; without hammers, the player is led to their shop', () => {
  found();
  rose.modules.uiManager.open(rose.modules.UIID.UIUnionBuild);
  rose.untilOpen('UIUnionBuild');
  rose.tapText('捐赠');
  step(5000);
  expect([rose.modules.UnionModel.nuionBuild?.exp, rose.player.assets.union_coin]).toEqual([
    10, 15,
  ]);
  const button = rose.modules.gameConsole.findText('盖新房').parent?.find('confirmBtn');
  const buildWithHammer = () => {
    if (button) rose.modules.tapNode(button);
  };
  const price = button?.find('cost');
  // The colour is read while Rose has too few hammers. The same node is read again after the
  // purchase, which shows that the open view has noticed it.
  const tooDear = price?.color;
  buildWithHammer();
  rose.untilOpen('UIUnionBuildShop');
  step(500);
  rose.tapText('建设锤');
  rose.untilOpen('UINotify');
  rose.tap('Notify/confirmBtn');
  step(1000);
  expect(rose.player.assets.hammer).toBeGreaterThan(0);
  expect(price?.color).not.toEqual(tooDear);

  // The shop doesn't sell hammers that can't be used today.
  gain(rose.player, { hammer: 3 - rose.player.assets.hammer });
  for (let i = 0; i < 3; i++) {
    rose.modules.UnionController.send15724(3);
    step(500);
  }
  rose.modules.uiManager.close(rose.modules.UIID.UIUnionBuildShop);
  step(500);
  // The same tap that opened the shop before must leave it closed now, because the three builds
  // have used up the day.
  buildWithHammer();
  step(1000);
  expect(rose.views()).not.toContain('UIUnionBuildShop');
});

test('neighbours have unions, accept the player, and join theirs', () => {
  const { UnionModel, UnionController } = rose.modules;
  UnionController.send15700();
  step();
  // The spy still calls the real method, so the client goes on working while its events are
  // recorded.
  const emitted = vi.spyOn(rose.modules.EventMgr, 'emit');
  UnionController.send15709('蜜蜂');
  step();
  // The search is in Chinese, yet it finds the union that goes by an English name here.
  expect(emitted.mock.calls.find(([event]) => event === 'UNION_SEARCH_LIST')?.[1]).toMatchObject([
    { name: 'Busy Bees' },
  ]);
  const audited = UnionModel.unionList.find(({ name }) => name === 'Hedge Club');
  expect(UnionModel.unionList.length).toBe(10);
  UnionController.send15703(audited?.id ?? 0);
  step(1000);
  // One second after applying, Rose is still waiting; five seconds later a neighbour has let her
  // in.
  expect([UnionModel.inUnion, UnionModel.hasApply(audited?.id ?? 0)]).toEqual([false, true]);
  step(5000);
  expect(nameOf(rose)).toBe('Hedge Club');
  UnionController.send15713();
  step();
  expect(UnionModel.unionInfo?.members.length).toBe(19);
  rose.modules.ChatController.send12000(ChatChannel.Union, 'Hello!', '', 0);
  step(6000);
  const said = rose.modules.ChatModel.getChannelMsgs(ChatChannel.Union);
  // Rose's own line comes first, followed by exactly one from somebody else in the union.
  expect(said.map(({ from_id }) => from_id === rose.player.id)).toEqual([true, false]);
  UnionController.send15704();
  step();
  found();
  step(50_000);
  expect(UnionModel.getUnionApplyNum()).toBe(3);
  // Copies the server's set, so that a list taken earlier doesn't change with later applications.
  const applicants = () => [...(unionOf(rose.player)?.applies ?? [])];
  const [refused = ''] = applicants();
  UnionController.send15711(refused, false);
  step();
  rose.pass(2 * DAY_MS);
  step(60_000);
  // Three applicants less the refused one are two, so two more have come within the two days, and
  // the refused one isn't among them.
  expect(applicants()).toHaveLength(4);
  expect(applicants()).not.toContain(refused);
  // With the weakest neighbours, the union would be last in every dungeon.
  const trophies = applicants().map((id) => rose.server.accounts.player(id)?.assets.score ?? 0);
  expect(Math.min(...trophies)).toBeGreaterThan(1000);
});

test('names that are illegible or look like others are refused, and cost nothing', () => {
  // Calls the server's handler directly, past the client and the connection. An answer of another
  // type gives undefined, which matches none of the expected codes.
  const codeOf = (name: string) => {
    const wish = CS15702.of({ name, icon: LOGO, is_audit: 0, lev_limit: 1 });
    const answer = union.requests?.[15702]?.(rose.player, wish);
    return answer instanceof SC15702 ? answer.code : undefined;
  };
  // In order: one letter, 14 characters, markup, an invisible sign that reverses the direction of
  // text, and then an existing union's name in lower case and in Chinese. The last two are well
  // formed, so they are refused as taken and not as wrong.
  const names = [
    'a',
    'Thirteen signs',
    '<b>Bold</b>',
    'Rose\u202eGarden',
    'busy bees',
    '忙碌小蜜蜂',
  ];
  expect(names.map(codeOf)).toEqual([
    Code.UNION_NAME_WRONG,
    Code.UNION_NAME_WRONG,
    Code.UNION_NAME_WRONG,
    Code.UNION_NAME_WRONG,
    Code.UNION_NAME_TAKEN,
    Code.UNION_NAME_TAKEN,
  ]);
  // The 1,000 diamonds from the preparation and the 200 Rose had before are all still there.
  expect(rose.player.assets.diamond).toBe(1200);
});
