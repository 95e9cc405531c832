/*
 * Checks that what many players or many requests do stays within bounds: accounts, rankings,
 * invitations, chat history, stored records and log entries. beforeEach provides a fresh server
 * and clock, and the tests act either through Fighter, whose inbox shows what a client receives,
 * or by calling the server's functions directly. Several tests advance the clock, because limits
 * and rankings hold for a time.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Code } from '../../server/Code';
import { historyOf, KEPT, lineOf, said } from '../../server/features/people/chatLines';
import { noteTeam, rewardOf } from '../../server/features/people/coopTeams';
import { tell } from '../../server/features/people/talks';
import { found } from '../../server/features/people/unionBooks';
import { join } from '../../server/features/people/unionMembers';
import { GameServer } from '../../server/GameServer';
import { endOf } from '../../server/periods';
import { ranking } from '../../server/ranking';
import { ChatChannel, ChatMsgType } from '../../src/dataEnum/ChatEnum';
import {
  CS10901,
  CS11100,
  CS11101,
  CS11309,
  CS11311,
  CS12000,
  CS12007,
  CS12100,
  CS12103,
  CS12104,
  CS12900,
  CS15705,
  CS15714,
  SC11100,
  SC11101,
  SC11309,
  SC12000,
  SC12105,
  SC15710,
} from '../../src/proto/ProtoMessages';
import { ServerClock } from '../game/ServerClock';
import { Fighter } from './Fighter';

let clock: ServerClock;
let server: GameServer;
beforeEach(() => {
  clock = new ServerClock();
  server = new GameServer(clock);
});

const get = (path: string, account = '') =>
  server.answer({
    origin: 'http://garden',
    path,
    query: new URLSearchParams({ account }),
    body: '',
  })?.body;

const login = (account: string) => JSON.parse(String(get('/login', account)));

test('what a phone adds to a typed name creates no new account, but an account with exactly that name is kept', () => {
  const idOf = (name: string) => login(name).uid;
  const rose = idOf('Rose');
  expect([idOf('rose'), idOf('Rose '), idOf(' ROSE')]).toEqual([rose, rose, rose]);
  // create takes the name as it is, so there are now two accounts that differ only in case. An
  // exact match wins, and the name with a space after it, which matches neither exactly, still
  // leads to the first one.
  const former = server.accounts.create('rose').id;
  expect([idOf('rose'), idOf('Rose'), idOf('Rose ')]).toEqual([former, rose, rose]);
});

test('a player for whom the platform gives neither name nor token is not taken for another', () => {
  expect(login('0').success).toBe(0);
});

test('a ranking leaves out players without a value, and stays unchanged for a while', () => {
  const players = [30, 50, 0, 40].map((score, i) => {
    const player = server.accounts.create(`Rose ${i}`);
    player.assets.score = score;
    return player;
  });
  // A score of 0 becomes undefined, which means no value and therefore place 0. From 30, 50, 0 and
  // 40 come the places 3, 1, 0 and 2.
  const look = () => ranking(server, 'test', ({ assets }) => assets.score || undefined);
  const places = () => players.map((player) => look().placeOf(player));
  expect(places()).toEqual([3, 1, 0, 2]);
  // The scores become 30, 10, 60 and 20. The old places stay until the clock has moved on by ten
  // seconds; then they are 2, 4, 1 and 3, and the list has four players.
  for (const player of players) player.assets.score = 60 - player.assets.score;
  expect(places()).toEqual([3, 1, 0, 2]);
  clock.advance(10_000);
  expect(places()).toEqual([2, 4, 1, 3]);
  expect(look().list).toHaveLength(4);
});

test('a name is free again once its owner has another one', () => {
  const { accounts } = server;
  const [rose, basil] = [accounts.create('1'), accounts.create('2')];
  accounts.rename(rose, 'Rose');
  expect([accounts.named('ROSE'), accounts.named('Basil')]).toEqual([rose, undefined]);
  accounts.rename(rose, 'Rosemary');
  // The order matters: names that differ only in case count as the same, and this one becomes free
  // by the renaming before.
  accounts.rename(basil, 'rose');
  expect([accounts.named('Rose'), accounts.named('rosemary')]).toEqual([basil, rose]);
});

test('players without a name are in no ranking, whatever was requested before', () => {
  const rose = new Fighter(server, clock, 'Rose');
  rose.player.assets.score = 9000;
  // The best player is requested first, in case that puts Rose on a list. With 9000 trophies but
  // no name, Rose must still have no place, and the first entry must have a name.
  rose.game.send(new CS12900());
  rose.game.send(CS11100.of({ type: 1, page_size: 1 }));
  const { my_index, roles } = rose.last(SC11100);
  expect([my_index, roles[0]?.name]).toEqual([0, expect.stringMatching(/./)]);
});

test('many accounts together cannot flood a screen with invitations, or the world with messages', () => {
  const [rose, ...crowd] = Array.from({ length: 6 }, (_, i) => {
    const fighter = new Fighter(server, clock, `Aphid ${i}`);
    server.accounts.rename(fighter.player, `Aphid ${i}`);
    fighter.player.assets.max_score = 400;
    return fighter;
  });
  // The five senders share one limit at Rose's end: their invitations show up as one, and after 61
  // seconds another five as one more.
  const invite = CS12104.of({ battle_type: ChatMsgType.PVP, rid: rose?.id });
  for (const { game } of crowd) game.send(invite);
  expect(rose?.all(SC12105)).toHaveLength(1);
  clock.advance(61_000);
  for (const { game } of crowd) game.send(invite);
  expect(rose?.all(SC12105)).toHaveLength(2);

  const codeOf = (fighter: Fighter) => {
    fighter.game.send(CS12000.of({ type: ChatChannel.World, msg: 'Hello' }));
    return fighter.last(SC12000).code;
  };
  // Newcomer has a name but no trophies, Nobody has trophies but no name; each lacks one of the
  // two things that the crowd was given above.
  const newcomer = new Fighter(server, clock, 'Newcomer');
  server.accounts.rename(newcomer.player, 'Newcomer');
  const nobody = new Fighter(server, clock, 'Nobody');
  nobody.player.assets.max_score = 400;
  expect([newcomer, nobody, ...crowd.slice(0, 1)].map(codeOf)).toEqual([
    Code.NEWCOMER,
    Code.NEWCOMER,
    Code.DONE,
  ]);
});

test('a new player earns one inviter one friend, however often they start', () => {
  const rose = new Fighter(server, clock, 'Rose');
  const basil = new Fighter(server, clock, 'Basil');
  for (let logins = 0; logins < 3; logins++) {
    basil.game.send(CS11311.of({ id: rose.id }));
    basil.login();
  }
  rose.game.send(new CS11309());
  expect(rose.last(SC11309).num).toBe(1);
});

test('a season pays for the place that the co-op ranking has shown', () => {
  const rose = new Fighter(server, clock, 'Rose');
  noteTeam(rose.player, server.accounts.create('Basil'), 1);
  clock.advance(10_000);
  rose.game.send(CS11101.of({ type: 2, page_size: 100 }));
  const { my_index, stall } = rose.last(SC11101);
  expect(my_index).toBeGreaterThan(10);
  // endOf and seconds count in seconds, the clock in milliseconds. Rose logs in once the season is
  // over, and the tier of the reward must be the stall that was shown before.
  clock.advance(1000 * (endOf(server, 'season') - server.seconds));
  rose.login();
  expect(rewardOf(rose.player).tier).toBe(stall);
});

test("opening rooms and inviting without end fills neither the chat nor other players' screens", () => {
  const rose = new Fighter(server, clock, 'Rose');
  const basil = new Fighter(server, clock, 'Basil');
  const line = lineOf(rose.player) ?? { language: 0, channel_sub: 0 };
  const history = historyOf(server, line);
  // Fills the history to its limit by writing to the array itself, so that an entry for a room
  // could only come at the cost of a message.
  while (history.length < KEPT) history.push(said(basil.player, { msg: 'Hello' }));
  basil.inbox.length = 0;
  for (let i = 0; i < 200; i++) {
    rose.game.send(CS12100.of({ battle_type: ChatMsgType.PVP }));
    rose.game.send(new CS12103());
    rose.game.send(CS12104.of({ battle_type: ChatMsgType.PVP, rid: basil.id }));
    rose.game.send(new CS12103());
  }
  expect(basil.inbox.length).toBeLessThan(20);
  // An entry that pushed out a message and was then withdrawn would leave the history shorter each
  // time, so the length shows how much has been lost.
  expect(historyOf(server, line).length).toBeGreaterThan(KEPT - 10);
});

test('a chairman who keeps changing the union does not keep its members busy', () => {
  const rose = new Fighter(server, clock, 'Rose');
  const basil = new Fighter(server, clock, 'Basil');
  const settings = { icon: 10_001, desc: '', isAudited: false, minLevel: 1 };
  // This join is the one for unions: found returns the new union, and Basil enters it as its
  // second member.
  join(basil.player, found(rose.player, 'Roses', settings));
  basil.inbox.length = 0;
  for (let i = 0; i < 200; i++) {
    rose.game.send(CS15705.of({ id: basil.id, pos: i % 2 }));
    rose.game.send(CS15714.of({ icon: 10_001 + (i % 2), lev_limit: 1 }));
  }
  expect(basil.inbox.length).toBeLessThan(30);
  clock.advance(4000);
  // Holding messages back must not lose the latest state: after four quiet seconds, the next
  // change reaches Basil.
  rose.game.send(CS15714.of({ icon: 10_003, lev_limit: 1 }));
  expect(basil.last(SC15710).guild.icon).toBe(10_003);
});

test('opening a chat or writing in it does not store the other conversations again', () => {
  const rose = new Fighter(server, clock, 'Rose');
  const [basil, maple] = [new Fighter(server, clock, 'Basil'), new Fighter(server, clock, 'Maple')];
  for (const { player } of [basil, maple]) tell(player, rose.player, 'Hello');
  // Starts after the setup, so the greetings don't count. touched empties the list of calls, so
  // each look shows only what came since the last one.
  const touch = vi.spyOn(server.records, 'touch');
  const touched = () => {
    const keys = touch.mock.calls.splice(0).map(([key]) => key);
    return [...new Set(keys)].filter((key) => /^talk.*1/.test(key));
  };
  rose.game.send(CS12007.of({ id: basil.id }));
  expect(touched()).toEqual([`talks/${rose.id}`]);
  tell(rose.player, basil.player, 'Hello!');
  expect(touched()).not.toContain(`talk/${rose.id}/${maple.id}`);
});

test('nobody can fill the log with suspicions, errors or incomplete messages', () => {
  const logs = [vi.spyOn(console, 'warn'), vi.spyOn(console, 'error')];
  for (const log of logs) log.mockImplementation(() => {});
  const rose = new Fighter(server, clock, 'Rose');
  const line = server.connect({ send() {}, close() {} });
  const query = new URLSearchParams();
  for (let i = 0; i < 500; i++) {
    rose.game.send(CS10901.of({ id: rose.id }));
    server.answer({ origin: 'http://garden', path: '/log', query, body: 'An error' });
    // 10000 is sent as its high and low byte, 39 and 16, with nothing after them, while the first
    // byte changes from round to round.
    line.receive(new Uint8Array([i % 256, 10000 >> 8, 10000 & 255]));
  }
  // The 1500 inputs may leave only 105 warnings altogether, and no errors.
  expect(logs.map(({ mock }) => mock.calls.length)).toEqual([105, 0]);
  for (const log of logs) log.mockRestore();
});

test('pictures are drawn once, however often programs request them', () => {
  expect(get('/promo/pond.png')).toBeInstanceOf(Uint8Array);
  // toBe compares identity, so a second drawing with equal bytes would fail.
  expect(get('/promo/pond.png')).toBe(get('/promo/pond.png'));
});
