/*
 * Gives the server requests with numbers, ids and texts that are out of range or not permitted,
 * and checks that the union and Rose's purse stay as they were. `foundBy` starts a test with a
 * single known union. `ask` sends a request through the server's usual handling and is judged by
 * its effects, while `codeOf` calls the handler itself and returns the answer's code. The last
 * test uses two clients instead, which compete for one free place.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { gain } from '../../../server/assets';
import { neighboursOf } from '../../../server/battle/neighbours';
import { Code } from '../../../server/Code';
import { union as feature } from '../../../server/features/people/union';
import {
  allUnions,
  booksOf,
  found,
  MOST_MEMBERS,
  Post,
  type Union,
  unionOf,
} from '../../../server/features/people/unionBooks';
import type { Player } from '../../../server/Player';
import {
  CS15702,
  CS15704,
  CS15705,
  CS15706,
  CS15708,
  CS15709,
  CS15711,
  CS15712,
  CS15714,
  CS15719,
  CS15724,
  type Message,
} from '../../../src/proto/ProtoMessages';
import { Game } from '../../game/Game';

const LOGO = 10_001;
const MANY = 10_000;

let game: Game;
let rose: Player;
/** The other people she deals with. */
let people: Player[];

beforeAll(async () => {
  game = await Game.enter();
  rose = game.player;
  rose.level = 9;
  gain(rose, { score: 1000, diamond: 10_000 });
  // None of them founds a union of their own.
  people = neighboursOf(game.server).slice(0, MOST_MEMBERS + 1);
});

/** A new union led by this player, and no other union in the world. */
function foundBy(leader: Player, others: readonly (readonly [Player, Post])[] = []): Union {
  // Posts are kept inside the unions, so emptying the books also frees every player from the union
  // of an earlier test.
  booksOf(game.server).unions.clear();
  const union = found(leader, 'Roses', { icon: LOGO, desc: '', isAudited: true, minLevel: 1 });
  for (const [{ id }, post] of others) union.posts.set(id, post);
  return union;
}

const ask = (request: Message) => {
  if (rose.connection) game.server.handle(rose.connection, request);
};

const codeOf = (request: Message): number | undefined => {
  // The handler is found by the request's own number. A missing handler, or an answer without a
  // code, gives undefined.
  const handlers = feature.requests as Record<number, (who: Player, what: Message) => unknown>;
  const answer = handlers[request.getPid()]?.(rose, request) as { code?: number } | undefined;
  return answer?.code;
};

/**
 * Valid values such as 1 to 3 are among them, so a refusal can't rest on the range alone.
 */
const numbers = [-32_768, -1, 0, 1, 2, 3, 7, 127];

/** Everything that a client could request, with any numbers and people. */
const wishes: readonly ((number: number, id: string) => Message)[] = [
  (pos, id) => CS15705.of({ id, pos }),
  (_, id) => CS15706.of({ id }),
  (id) => CS15708.of({ id }),
  (is_agree, id) => CS15711.of({ is_agree, id }),
  (is_agree) => CS15712.of({ is_agree }),
  (lev_limit) => CS15714.of({ icon: LOGO + 1, is_audit: 0, lev_limit, desc: 'Mine!' }),
  (id) => CS15719.of({ id }),
];

test.each([
  ['a stranger', undefined],
  ['a member', Post.MEMBER],
  ['a deputy', Post.DEPUTY],
])('%s changes nothing without permission', (_, post) => {
  const errors = vi.spyOn(console, 'error');
  const [boss, second, third, outside] = people as [Player, Player, Player, Player];
  const union = foundBy(boss, [
    [second, Post.DEPUTY],
    [third, Post.MEMBER],
  ]);
  if (post !== undefined) union.posts.set(rose.id, post);
  const isDeputy = post === Post.DEPUTY;
  // A deputy may decide on applicants, which would be a permitted change, so there is none in that
  // case.
  if (!isDeputy) union.applies.add(outside.id);
  // A deep copy, because `posts` and `applies` would otherwise change along with the union.
  // Setting `worked` to 0 on both sides leaves it out of the comparison.
  const before = structuredClone({ ...union, worked: 0 });
  const owned = { ...rose.assets };
  // A deputy can remove ordinary members.
  const touched = isDeputy ? [boss, second, rose] : [boss, second, third, outside, rose];
  // The last three ids belong to none of the people here.
  const ids = [...touched.map(({ id }) => id), '0', '-1', '99999999'];
  for (const wish of wishes) {
    // Seven wishes with eight numbers each make 448 requests with eight ids, or 336 for the
    // deputy, who has six.
    for (const number of numbers) for (const id of ids) ask(wish(number, id));
  }
  expect({ ...union, worked: 0 }).toEqual(before);
  expect({ ...rose.assets }).toEqual(owned);
  // A handler that failed would leave the union unchanged as well, so logged errors are checked
  // separately.
  expect(errors).not.toHaveBeenCalled();
});

test('a chairman cannot set posts, rules or people that do not exist', () => {
  const [member] = people as [Player];
  const union = foundBy(rose, [[member, Post.MEMBER]]);
  const before = structuredClone({ ...union, worked: 0 });
  // The chairman has the right to do these things, so the values must be the reason for refusal:
  // posts outside 0 to 2, ids of nobody or of Rose herself, levels, icons and a motto out of
  // bounds. The exception is CS15704, which she may not use while another member remains.
  const codes = [
    ...[-1, 3, 127].map((pos) => CS15705.of({ id: member.id, pos })),
    ...['0', '-1', '99999999', rose.id].flatMap((id) => [
      CS15705.of({ id, pos: 2 }),
      CS15706.of({ id }),
      CS15711.of({ is_agree: 1, id }),
    ]),
    ...[-32_768, 0, 31].map((lev_limit) =>
      CS15714.of({ icon: LOGO, is_audit: 1, lev_limit, desc: '' }),
    ),
    ...[-1, 0, LOGO - 1, LOGO + 20].map((icon) =>
      CS15714.of({ icon, is_audit: 1, lev_limit: 1, desc: '' }),
    ),
    CS15714.of({ icon: LOGO, is_audit: 1, lev_limit: 1, desc: 'W'.repeat(MANY) }),
    new CS15704(),
    ...numbers.filter((id) => id < 1 || id > 3).map((id) => CS15724.of({ id })),
  ].map(codeOf);
  // Keeps the codes that don't count as a refusal, the missing and the odd ones. An empty list
  // means that each request was refused with an even code.
  expect(codes.filter((code) => code === undefined || code % 2 === 1)).toEqual([]);
  expect({ ...union, worked: 0 }).toEqual(before);
});

test('a motto stays plain text, whatever is in it', () => {
  const union = foundBy(rose);
  const says = (desc: string) => {
    const code = codeOf(CS15714.of({ icon: LOGO, is_audit: 1, lev_limit: 1, desc }));
    return [code, union.desc];
  };
  expect(says('<color=red>Grow</color>')).toEqual([Code.DONE, '<color=red>Grow</color>']);
  expect(says('  \u202eSpin\u2066 \u0007 it ')).toEqual([Code.DONE, 'Spin  it']);
  // One such emoji is a single visible sign made of five UTF-16 units. Thirteen of them are 65
  // units long and still pass uncut.
  expect(says('👩‍🌾'.repeat(13))).toEqual([Code.DONE, '👩‍🌾'.repeat(13)]);
  // Of the 30 accents stacked on one letter, five are kept, and the text after them survives.
  expect(says(`U${'\u0301'.repeat(30)}p`)).toEqual([Code.DONE, `U${'\u0301'.repeat(5)}p`]);
});

test('a name that is too long to read takes no time, and finds nothing', () => {
  foundBy(people[0] as Player);
  const name = 'W'.repeat(MANY);
  const { diamond } = rose.assets;
  const codes = [
    CS15702.of({ name, icon: LOGO, is_audit: 0, lev_limit: 1 }),
    CS15702.of({ name: 'Lilies', icon: -1, is_audit: 0, lev_limit: 1 }),
    CS15702.of({ name: 'Lilies', icon: LOGO, is_audit: 0, lev_limit: -5 }),
    CS15709.of({ name }),
  ].map(codeOf);
  // The long name is refused for founding, whereas searching for it is an ordinary request that is
  // done. The two in between have a good name, so their codes come from the icon and the level.
  expect(codes).toEqual([Code.UNION_NAME_WRONG, Code.BAD_REQUEST, Code.BAD_REQUEST, Code.DONE]);
  expect([unionOf(rose), rose.assets.diamond]).toEqual([undefined, diamond]);
});

test('the last free place is taken only once', async () => {
  const basil = await game.beside();
  basil.enter('Basil', 'Basil');
  const guest = basil.player;
  guest.level = 9;
  gain(guest, { score: 1000 });
  basil.passMilestone();
  const [leader, ...others] = people as [Player, ...Player[]];
  // With the leader, these make `MOST_MEMBERS - 1` people, which leaves exactly one place.
  const members = others.slice(0, MOST_MEMBERS - 2).map((each) => [each, Post.MEMBER] as const);
  const union = foundBy(leader, members);
  union.isAudited = false;
  // Both requests are sent before any time passes. Rose's goes first, so she gets the place and
  // Basil is told that the union is full.
  for (const each of [game, basil]) each.modules.UnionController.send15703(union.id);
  game.stepBeside([basil], 500);
  expect([union.posts.size, !!unionOf(rose), !!unionOf(guest)]).toEqual([
    MOST_MEMBERS,
    true,
    false,
  ]);
  expect(basil.text('Canvas/Message')).toContain('已满');

  // The same if officers have to approve.
  union.posts.delete(rose.id);
  union.isAudited = true;
  for (const each of [game, basil]) each.modules.UnionController.send15703(union.id);
  game.stepBeside([basil], 6000);
  // The place is taken once more, and the application that came too late doesn't stay behind.
  expect([union.posts.size, union.applies.size]).toEqual([MOST_MEMBERS, 0]);
  // Either of them may be chosen this time, so the check is only that Rose isn't in two unions.
  expect(allUnions(game.server).filter(({ posts }) => posts.has(rose.id)).length).toBeLessThan(2);
});
