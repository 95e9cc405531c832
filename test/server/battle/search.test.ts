/*
 * Checks how searches turn into battles: who meets whom, how long a player waits, what a battle
 * costs and which answer a refused search gets. Players search through their own connection or,
 * for friends, directly through the lobby, and play runs the shared clock until the awaited
 * message has come. restart sets up a server with extra fights, so the players must join after it.
 * Messages stay in an inbox until a test empties it.
 */
import { expect, test, vi } from 'vitest';
import { plantId } from '../../../assets/data/plants';
import { pay } from '../../../server/assets';
import type { Fight } from '../../../server/battle/fights';
import { lobbyOf } from '../../../server/battle/Lobby';
import { friendly } from '../../../server/battle/modes';
import { Code } from '../../../server/Code';
import { MatchType } from '../../../src/proto/codes';
import {
  CS10206,
  CS10251,
  CS15801,
  SC10160,
  SC10200,
  SC10208,
  SC10220,
  SC10250,
  SC10251,
  SC15801,
  SC15803,
  SC16402,
} from '../../../src/proto/ProtoMessages';
import { play } from '../Fighter';
import { clock, fightEachOther, ids, join, raise, restart, server } from './battleServer';

test('players searching at the same time meet, and the battle waits for both', () => {
  const [rose, basil] = fightEachOther([1]);
  expect(rose.last(SC10200).roles.map(({ role_id }) => role_id)).toEqual([rose.id, basil.id]);
  // Each speaks for their own path.
  play(clock, [rose, basil], () => basil.has(SC10220));
  for (const { inbox } of [rose, basil])
    expect(ids(inbox).filter((id) => id === 10220)).toHaveLength(1);
  expect(rose.last(SC10220).roles.map(({ is_win }) => is_win)).toEqual([1, 0]);
  expect(basil.all(SC10208).length).toBeGreaterThan(0);
  expect([rose.player.assets.win, basil.player.assets.loss]).toEqual([1, 1]);
});

test('strangers meet if their trophies are similar, until one has beaten the other that day', () => {
  const [rose, basil, ivy] = [join('Rose'), join('Basil'), join('Ivy')];
  raise(rose, 600);
  raise(basil, 650);
  const meet = () => {
    // An old SC10200 would end the wait at once in the second round.
    for (const fighter of [rose, ivy, basil]) fighter.inbox.length = 0;
    // Ivy searches before Basil, so Rose would meet Ivy if the order decided. With 600 and 650
    // trophies, Rose and Basil are the similar ones.
    for (const fighter of [rose, ivy, basil]) fighter.search();
    play(clock, [rose, ivy, basil], () => rose.has(SC10200) && ivy.has(SC10200));
    return rose.last(SC10200).roles.map(({ role_id }) => role_id);
  };
  expect(meet()).toEqual([rose.id, basil.id]);
  const start = clock.now();
  play(clock, [rose, ivy, basil], () => clock.now() - start > 31_000);
  for (const fighter of [ivy, basil]) fighter.ask(new CS10206());
  for (const fighter of [rose, ivy, basil]) fighter.leaveResult();
  clock.advance(1000);
  // Rose gains 30 for the win and Basil loses 11: 600 + 30 and 650 - 11.
  expect([rose, basil].map(({ player }) => player.assets.score)).toEqual([630, 639]);
  expect(rose.has(SC16402)).toBe(true);
  expect(meet()).not.toContain(basil.id);
});

test('a player waits no longer because of somebody they have already beaten', () => {
  const [rose, basil] = fightEachOther();
  basil.ask(new CS10206());
  for (const fighter of [rose, basil]) fighter.leaveResult();
  rose.inbox.length = 0;
  const start = clock.now();
  rose.search();
  play(clock, [rose, basil], () => rose.has(SC10200));
  // Basil, whom Rose has just beaten, is still connected, but the battle must begin within 3
  // seconds all the same.
  expect(clock.now() - start).toBeLessThan(3000);
});

test('a search can be cancelled until the battle begins', () => {
  const [rose, basil] = [join('Rose'), join('Basil')];
  rose.search();
  // The second search is refused but leaves the first one running, which can then still be
  // cancelled.
  rose.search();
  expect(rose.last(SC10250).code).toBe(Code.SEARCHING);
  rose.game.send(new CS10251());
  expect([rose.last(SC10251).code, rose.battle?.isClosed]).toEqual([Code.DONE, true]);
  basil.search();
  play(clock, [rose, basil], () => basil.has(SC10200));
  expect(rose.has(SC10200)).toBe(false);
  basil.game.send(new CS10251());
  // Any even code is accepted here. What counts is the next search: its IN_BATTLE shows that the
  // battle has survived the request.
  expect(basil.last(SC10251).code % 2).toBe(0);
  basil.search();
  expect(basil.last(SC10250).code).toBe(Code.IN_BATTLE);
});

test('adventure levels open one after the other, with trophies', () => {
  const rose = join('Rose');
  const answerTo = (index: number) => {
    rose.game.send(CS15801.of({ index }));
    return rose.last(SC15801).code;
  };
  expect(answerTo(1)).toBe(Code.NOT_OPEN);
  raise(rose, 120);
  // Levels run from 1 to 40, so 0 and 41 don't exist. Level 2 waits for level 1. Level 40 lacks
  // the level before it as well, but is reported as locked, so that check comes first.
  expect([0, 41, 2, 40].map(answerTo)).toEqual([
    Code.NO_LEVEL,
    Code.NO_LEVEL,
    Code.LEVEL_BEFORE_IT,
    Code.LEVEL_LOCKED,
  ]);
  expect(answerTo(1)).toBe(Code.DONE);
  expect(answerTo(1)).toBe(Code.IN_BATTLE);
  expect(rose.last(SC10200)).toMatchObject({ type: 10, risk_id: 1 });
  const { gold } = rose.player.assets;
  play(clock, [rose], () => rose.has(SC10220));
  expect([rose.last(SC15803).index, rose.player.assets.gold - gold]).toEqual([1, 40]);
  rose.leaveResult();
  // Level 3 is asked for first, because the granted level 2 starts a battle, during which the
  // answer would be another one.
  expect([answerTo(3), answerTo(2)]).toEqual([Code.LEVEL_BEFORE_IT, Code.DONE]);
});

test('a feature decides who may fight its battles, what they cost, and which plants are used', () => {
  const { BATTLE_TYPE_MIRROR_IMAGE: type } = MatchType;
  // faultOf is the condition for a search, begin takes the price when the battle starts, and deck
  // replaces the players' own cards. With 15 diamonds one battle is paid for, and the 5 left are
  // too few for the next.
  const fight: Fight = {
    faultOf: ({ assets }) => (assets.diamond < 10 ? Code.TOO_FEW_DIAMONDS : undefined),
    begin: (player) => pay(player, { diamond: 10 }),
    deck: () => [{ bid: plantId(7, 3), evolved: 1 }],
  };
  restart({ fights: { [type]: fight } });
  const rose = join('Rose');
  rose.player.assets.diamond = 15;
  rose.search(type);
  play(clock, [rose], () => rose.has(SC10200));
  const cards = rose.last(SC10200).roles.map(({ base_plants }) => base_plants);
  expect(cards.flat()).toMatchObject(
    [plantId(7, 3), plantId(7, 3)].map((bid) => ({ bid, evo: 1 })),
  );
  expect(rose.player.assets.diamond).toBe(5);
  rose.ask(new CS10206());
  rose.search(type);
  expect(rose.last(SC10250).code).toBe(Code.TOO_FEW_DIAMONDS);
});

test('a player who spends the price before the battle begins is told so; the other one keeps waiting, and pays once', () => {
  const { BATTLE_TYPE_MIRROR_IMAGE: type } = MatchType;
  const fight: Fight = {
    faultOf: ({ assets }) => (assets.diamond < 10 ? Code.TOO_FEW_DIAMONDS : undefined),
    begin: (player) => pay(player, { diamond: 10 }),
  };
  restart({ fights: { [type]: fight } });
  const [rose, basil] = [join('Rose'), join('Basil')];
  for (const { player } of [rose, basil]) player.assets.diamond = 15;
  rose.search(type);
  play(clock, [rose], () => rose.has(SC10160));
  // Rose could afford the battle when the search began, but no longer can when Basil comes along.
  // So the price has to be checked again at that moment.
  rose.player.assets.diamond = 9;
  basil.search(type);
  expect([rose.last(SC10250).code, basil.last(SC10250).code]).toEqual([
    Code.TOO_FEW_DIAMONDS,
    Code.DONE,
  ]);
  expect([rose.has(SC10200), basil.has(SC10200)]).toEqual([false, false]);
  // Basil's search goes on without Rose and ends with somebody else; 15 - 10 = 5 shows a single
  // payment, with none for the failed attempt.
  play(clock, [rose, basil], () => basil.has(SC10200));
  expect([rose.player.assets.diamond, basil.player.assets.diamond]).toEqual([9, 5]);
  expect(rose.has(SC10200)).toBe(false);

  // A friend who was waiting for that player is told that there will be no battle.
  const ivy = join('Ivy');
  ivy.player.assets.diamond = 15;
  lobbyOf(server).search(rose.player, friendly, { friend: ivy.player, fight });
  lobbyOf(server).search(ivy.player, friendly, { friend: rose.player, fight });
  // Rose still has 9 diamonds, one too few. Ivy keeps all 15, since a battle that doesn't come
  // about must not be paid for.
  expect([rose.last(SC10250).code, ivy.last(SC10250).code]).toEqual([
    Code.TOO_FEW_DIAMONDS,
    Code.INVITATION_GONE,
  ]);
  expect([ivy.has(SC10200), ivy.player.assets.diamond]).toEqual([false, 15]);
});

test('friends meet only each other, even on a slow connection, or are told that they do not', () => {
  const [rose, basil, ivy] = [join('Rose'), join('Basil'), join('Ivy')];
  const lobby = lobbyOf(server);
  lobby.search(rose.player, friendly, { friend: basil.player });
  lobby.search(ivy.player, friendly, { friend: rose.player });
  const start = clock.now();
  // For ten seconds Ivy's invitation must have no effect on Rose, who is waiting for Basil.
  play(clock, [rose, ivy], () => clock.now() - start > 10_000);
  expect(rose.has(SC10200)).toBe(false);
  lobby.search(basil.player, friendly, { friend: rose.player });
  expect(rose.last(SC10200).roles.map(({ role_id }) => role_id)).toEqual([rose.id, basil.id]);
  play(clock, [rose, basil, ivy], () => ivy.has(SC10250), 15_000);
  expect([ivy.last(SC10250).code, ivy.has(SC10200)]).toEqual([Code.INVITATION_GONE, false]);
});

test('a friend whose client never gets to the battle can start another one', () => {
  const [rose, basil] = [join('Rose'), join('Basil')];
  const lobby = lobbyOf(server);
  // Only this one fighter's method is replaced, so the server begins a battle for which Basil's
  // client never opens the line.
  vi.spyOn(basil, 'openBattleLine').mockImplementation(() => {});
  lobby.search(basil.player, friendly, { friend: rose.player });
  lobby.search(rose.player, friendly, { friend: basil.player });
  play(clock, [rose, basil], () => rose.has(SC10250), 25_000);
  expect(lobby.faultOf(basil.player)).toBeUndefined();
});
