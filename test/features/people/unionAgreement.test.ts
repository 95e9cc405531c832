/*
 * Checks that client and server agree after each thing Rose can do with a union, when the
 * connection is cut and when the server restarts. `kept` reads the server's books and `seen` the
 * client's models into the same shape, so `check` can compare them directly. A row of `acts` names
 * a request, its preparation and the act, and `dealOf` turns it into steps that either test can
 * run. Both players are made once and shared, so `begin` has to clear away what earlier runs have
 * left.
 */
import { beforeAll, expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { did } from '../../../server/deeds';
import {
  allUnions,
  booksOf,
  found,
  Post,
  unionOf,
} from '../../../server/features/people/unionBooks';
import { buildingOf } from '../../../server/features/people/unionBuilding';
import { historyOf } from '../../../server/features/people/unionChat';
import { ownUnion } from '../../../server/features/people/unionRecords';
import { ChatChannel } from '../../../src/dataEnum/ChatEnum';
import { MatchType } from '../../../src/proto/codes';
import { cutLines, type Deal, type Pair, untilBack } from '../../game/bothSides';
import { Game } from '../../game/Game';

const LOGO = 10_001;

let pair: Pair;
let rose: Game;
let basil: Game;

const step = (ms: number) => rose.stepBeside([basil], ms);

beforeAll(async () => {
  rose = await Game.enter();
  basil = await rose.beside();
  basil.enter('Basil', 'Basil');
  pair = [rose, basil];
  for (const { player } of pair) {
    player.level = 6;
    // The means have to last for all tests, since the acts that cost something are repeated.
    gain(player, { score: 600, diamond: 20_000, gold: 20_000, hammer: 50 });
  }
  step(8000);
  for (const game of pair) {
    game.tap('Main/ui_friend');
    step(500);
    game.tapText('公会');
    step(1000);
  }
});

/**
 * Sorted, because the two sides may hold the same entries in a different order.
 */
const idsOf = (list: readonly { readonly id: string | number }[]) =>
  list.map(({ id }) => id).sort();

/**
 * Reduces a union to what can be compared: the progress `cur` of its goals and the ids of its
 * applicants. The server's record and the client's model both pass through here.
 */
function shown({ guild, ...own }: ReturnType<typeof ownUnion>) {
  const { target, applies, ...union } = guild;
  // Players who have left a union have no record at all, those who never had one an empty one.
  if (union.id === 0) return null;
  return { ...own, ...union, target: target.map(({ cur }) => cur), applies: idsOf(applies) };
}

const purse = ({ diamond, gold, hammer, union_coin }: Game['player']['assets']) => [
  ...[diamond, gold, hammer, union_coin],
];

/** The server's state. */
function kept({ player }: Game) {
  const { server, id } = player;
  const union = unionOf(player);
  const { lev, exp, build_list } = buildingOf(player);
  // The entries of `posts` are pairs of id and post, just as `seen` builds them from the members.
  // Applications are kept with the unions, not with the player, so all unions are searched for the
  // player's id.
  return {
    union: shown(ownUnion(player)),
    posts: union ? [...union.posts].sort() : [],
    asked: idsOf(allUnions(server).filter(({ applies }) => applies.has(id))),
    building: [lev, exp, build_list.map(({ times }) => times)],
    chat: union ? historyOf(server, union).map(({ msg }) => msg) : [],
    purse: purse(player.assets),
  };
}

/** The client's state. */
function seen({ modules }: Game) {
  const { ChatModel, RoleModel, UnionModel } = modules;
  // The default list only keeps the mapping from failing. Without a building record, `lev` and
  // `exp` stay undefined and the comparison with the server's numbers fails.
  const { lev, exp, build_list = [] } = UnionModel.nuionBuild ?? {};
  return {
    union: UnionModel.union && shown(UnionModel.union),
    posts: (UnionModel.unionInfo?.members ?? []).map(({ id, pos }) => [id, pos]).sort(),
    asked: idsOf(UnionModel.applyList),
    building: [lev, exp, build_list.map(({ times }) => times)],
    chat: ChatModel.getChannelMsgs(ChatChannel.Union).map(({ msg }) => msg),
    purse: purse(RoleModel.asset),
  };
}

function check(): void {
  // Basil is compared too, as most acts change something for him as well.
  for (const game of pair) expect(seen(game)).toEqual(kept(game));
}

/** The union of one of them, which nobody else asks to join. */
function lead({ player }: Game, isAudited = true) {
  const union = found(player, `${player.name}s`, { icon: LOGO, desc: '', isAudited, minLevel: 1 });
  // Holds off neighbours who would apply by themselves and so change the lists in the middle of a
  // comparison.
  union.welcomed = 99;
  return union;
}

/**
 * This preparation and the next three write straight into the server's books. The clients learn of
 * it only when `begin` lets the players enter again.
 */
const ledTogether = () => void lead(rose).posts.set(basil.player.id, Post.MEMBER);
const asked = () => void lead(rose).applies.add(basil.player.id);
const asking = () => void lead(basil).applies.add(rose.player.id);
/**
 * Rose is a deputy in Basil's union, since a chairman couldn't leave while others remain.
 */
const guest = () => void lead(basil).posts.set(rose.player.id, Post.DEPUTY);

function reached(): void {
  ledTogether();
  const won = { type: MatchType.BATTLE_TYPE_COMPETITION, won: true, rounds: 1, bosses: 0 };
  // Basil wins, but the goals belong to the union, so Rose can claim them.
  for (let wins = 0; wins < 120; wins++) {
    did(basil.player, { kind: 'battle', ...won, score: 0, others: [] });
  }
}

function claim({ UnionController, UnionModel }: Modules): void {
  // Takes the first goal that Rose's client doesn't count as claimed, so that the act can be
  // repeated. If all three are claimed, 0 is sent.
  UnionController.send15708([1, 2, 3].find((id) => !UnionModel.targetTaked(id)) ?? 0);
}

type Modules = Game['modules'];
type Act = readonly [string, string, () => void, (modules: Modules, id: string) => void];
/**
 * Looked up when the act runs, because each preparation founds a new union. Without one the id is
 * 0.
 */
const ofBasil = () => unionOf(basil.player)?.id ?? 0;

/** What Rose does, and its preconditions. */
const acts: readonly Act[] = [
  ['speaks', 'CS12000', ledTogether, (m) => void m.ChatController.sendMsg(3, undefined, 'Rain!')],
  ['founds', 'CS15702', () => {}, (m) => m.UnionController.send15702('Roses', LOGO, true, 1)],
  ['asks', 'CS15703', () => lead(basil), (m) => m.UnionController.send15703(ofBasil())],
  ['comes in', 'CS15703', () => lead(basil, false), (m) => m.UnionController.send15703(ofBasil())],
  ['leaves', 'CS15704', guest, (m) => m.UnionController.send15704()],
  ['names a deputy', 'CS15705', ledTogether, (m, id) => m.UnionController.send15705(id, 1)],
  ['hands over', 'CS15705', ledTogether, (m, id) => m.UnionController.send15705(id, 2)],
  ['removes somebody', 'CS15706', ledTogether, (m, id) => m.UnionController.send15706(id)],
  ['claims a goal', 'CS15708', reached, claim],
  ['agrees', 'CS15711', asked, (m, id) => m.UnionController.send15711(id, true)],
  ['declines', 'CS15711', asked, (m, id) => m.UnionController.send15711(id, false)],
  ['declines all', 'CS15712', asked, (m) => m.UnionController.send15712(false)],
  ['edits', 'CS15714', ledTogether, (m) => m.UnionController.send15714(LOGO, false, 3, 'Grow!')],
  ['asks no longer', 'CS15719', asking, (m) => m.UnionController.send15719(ofBasil())],
  ['builds', 'CS15724', ledTogether, (m) => m.UnionController.send15724(3)],
];

/** Neither has a union except what is prepared, and their clients know it. */
function begin(prepare: () => void): void {
  const { unions } = booksOf(rose.server);
  for (const { player } of pair) {
    const own = unionOf(player);
    // Everybody is taken out before the union is deleted. If the two share one, Rose's turn
    // already removes it for Basil.
    own?.posts.clear();
    if (own) unions.delete(own.id);
    for (const { applies } of unions.values()) applies.delete(player.id);
  }
  prepare();
  // Entering has to follow the preparation, and the requests below follow both, so that the
  // clients receive the prepared state and not the one before it.
  for (const { server, player } of pair) server.enter(player);
  for (const { modules } of pair) {
    modules.UnionController.send15701();
    modules.UnionController.send15723();
  }
  step(1000);
  // Both sides must agree before the act, so that a later difference can be put down to the act or
  // the broken connection.
  check();
}

const dealOf = ([, request, prepare, act]: (typeof acts)[number]): Deal => ({
  request,
  // Wrapped and not called here, so that whoever runs the deal can prepare it as often as needed.
  begin: () => begin(prepare),
  act: () => act(rose.modules, basil.player.id),
  check,
});

// `test.each` spreads a row over the parameters, and the rest parameter gathers it into one tuple
// again.
test.each(acts)('when Rose %s, both sides agree whatever happens to the connection', (...act) => {
  cutLines(pair, dealOf(act));
});

test.each(acts)('the changes when Rose %s survive a restart of the server', async (...each) => {
  const deal = dealOf(each);
  deal.begin();
  deal.act();
  // Only 20 ms lie between the act and the restart, so the change has to be stored by then.
  step(20);
  const before = pair.map(kept);
  await rose.restartServer(0, [basil]);
  untilBack(pair);
  check();
  // Agreement alone isn't enough: both sides could have gone back to the state before the act.
  expect(pair.map(kept)).toEqual(before);
});
