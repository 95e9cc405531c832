/*
 * Plays battles on a clock that the tests move by hand, interrupts them in different ways (hidden
 * clients, a dead connection, another login, a restarted server) and checks what the players find
 * afterwards. Most tests get a running battle from fightNeighbour or fightEachOther, let play move
 * the clock until a condition holds, and compare a fighter's inbox with the server's own Side of
 * the battle. The inbox collects messages from the start, so a test empties it or notes its length
 * before the step it wants to judge.
 */
import { expect, test } from 'vitest';
import { lobbyOf } from '../../../server/battle/Lobby';
import { Code } from '../../../server/Code';
import {
  CS10202,
  CS10203,
  CS10206,
  CS10213,
  CS10224,
  SC10160,
  SC10200,
  SC10212,
  SC10214,
  SC10216,
  SC10220,
  SC10221,
  SC10228,
  SC10250,
} from '../../../src/proto/ProtoMessages';
import { play } from '../Fighter';
import {
  COOP,
  clock,
  fightEachOther,
  fightNeighbour,
  ids,
  join,
  raise,
  restart,
  server,
  sideOf,
  state,
} from './battleServer';

test('another client takes over when the leader is away, who then gets the full state again', () => {
  const [rose, basil] = fightEachOther();
  rose.isHidden = true;
  play(clock, [rose, basil], () => basil.has(SC10214), 3000);
  // Messages from before the absence would otherwise satisfy the waits below at once.
  rose.inbox.length = 0;
  rose.isHidden = false;
  play(clock, [rose, basil], () => rose.has(SC10221), 1000);
  expect(rose.last(SC10221).roles.map(({ is_master }) => is_master)).toEqual([0, 0]);
  play(clock, [rose, basil], () => rose.has(SC10216));
});

test("wherever the connection breaks, the next one starts with the server's state of the battle", () => {
  const rose = fightNeighbour();
  for (let messages = 0; messages < 40; messages++) {
    const before = rose.inbox.length;
    // Waiting for at least one new message stops the battle at another point in each pass, so up
    // to 40 different moments are compared.
    play(clock, [rose], () => rose.inbox.length > before);
    const free = sideOf(rose).freeCells[0];
    if (messages % 3 === 0 && free) rose.ask(CS10203.of({ grid_id: free }));
    if (rose.has(SC10220)) break;
    const { own, plants, mons } = state(rose);
    const side = sideOf(rose);
    expect(own).toMatchObject({ sp: side.energy, call_time: side.calls, hp: side.lives });
    expect(own?.random_plants[0]?.tid).toBe(side.queue.entries[0]?.tid);
    // The state lists both realms, while side holds only the player's own, hence the filters.
    expect(plants.filter(({ realm }) => realm === side.realm)).toHaveLength(side.plants.size);
    expect(mons.filter(({ realm }) => realm === side.realm)).toHaveLength(side.path.monsters.size);
  }
});

test('nothing moves while nobody is watching; if nobody returns, nobody has won or lost', () => {
  const [rose, basil] = fightEachOther();
  for (const fighter of [rose, basil]) fighter.isHidden = true;
  // Ten seconds let the server notice that both are gone before the battle's time is noted; the
  // next twenty must not add to it.
  for (let i = 0; i < 10; i++) clock.advance(1000);
  const seat = lobbyOf(server).seatOf(rose.player);
  const time = seat?.room?.battle.time;
  for (let i = 0; i < 20; i++) clock.advance(1000);
  expect(seat?.room?.battle.time).toBe(time);
  for (let i = 0; i < 60; i++) clock.advance(1000);
  for (const { player } of [rose, basil]) {
    expect(player.assets).toMatchObject({ score: 50, win: 0, loss: 0 });
    expect(lobbyOf(server).seatOf(player)).toBeUndefined();
  }
});

test.each([-3_600_000, 3_600_000])('changing the clock by %i ms does not stop a battle', (jump) => {
  const rose = fightNeighbour();
  play(clock, [rose], () => rose.all(SC10212).length > 3);
  clock.put(jump);
  rose.inbox.length = 0;
  play(clock, [rose], () => rose.all(SC10212).length > 3, 15_000);
  expect(rose.has(SC10220)).toBe(false);
});

test('returning players find the monsters where they left them', () => {
  const rose = fightNeighbour();
  rose.guards = [];
  play(clock, [rose], () => rose.all(SC10212).length > 8);
  const places = () => state(rose).mons.map(({ tid, pos }) => [tid, pos]);
  const before = places();
  rose.isHidden = true;
  clock.advance(1000);
  clock.advance(900);
  clock.advance(8000);
  // A monster missing from the second state counts as being at 0, so it fails the check below only
  // if it had already come 300 or further.
  const after = new Map(places() as [number, number][]);
  // The last report came up to half a second before.
  for (const [tid = 0, pos = 0] of before)
    expect(Math.abs(pos - (after.get(tid) ?? 0))).toBeLessThan(300);
});

test('returning players find a monster on the path that their plants have held there', () => {
  const rose = fightNeighbour();
  rose.guards = [];
  const { path, realm } = sideOf(rose);
  play(clock, [rose], () => path.monsters.size > 0);
  const [tid] = path.monsters.keys();
  const place = { tid, hp: '1', pos: 9000 };
  rose.ask(CS10213.of({ type_mons: [{ map_type: realm, mons: [place] }] }));
  // Unheld, it would have got through.
  for (let seconds = 0; seconds < 10; seconds++) {
    // The request keeps the client heard from without reporting any new place, so the one reported
    // above has to last for ten seconds.
    rose.ask(new CS10224());
    clock.advance(1000);
  }
  expect(state(rose).mons).toContainEqual(expect.objectContaining(place));
});

test("a client whose game connection is dead hears of the end on the battle's own", () => {
  const rose = fightNeighbour();
  rose.guards = [2];
  // Neither end notices before the battle is over.
  const since = clock.now();
  play(clock, [rose], () => clock.now() - since >= 30_000);
  rose.game.isClosed = true;
  play(clock, [rose], () => rose.player.assets.loss > 0);
  // The loss is booked before the client hears of it. The result then has 3000 ms to arrive,
  // although the game connection stays closed.
  expect(rose.has(SC10220)).toBe(false);
  play(clock, [rose], () => rose.has(SC10220), 3000);
});

test('a restarted client returns to the battle, unless it is over', () => {
  const rose = fightNeighbour();
  rose.inbox.length = 0;
  rose.login();
  expect(ids(rose.inbox).filter((id) => [10228, 10300, 10160, 10221].includes(id))).toEqual([
    10228, 10160, 10221, 10300,
  ]);
  rose.ask(new CS10202());
  // CS10206 gives the battle up, so the result says is_win 0.
  rose.ask(new CS10206());
  expect(rose.last(SC10220).roles[0]?.is_win).toBe(0);
  rose.inbox.length = 0;
  rose.login();
  expect([rose.has(SC10228), rose.has(SC10220)]).toEqual([false, false]);
  rose.openBattleLine();
  expect(rose.last(SC10160).code).toBe(Code.NO_BATTLE);
});

test('a battle continues on the device where the player logged in last; the other one cannot take it back', () => {
  const phone = fightNeighbour();
  const tablet = join('Rose');
  tablet.openBattleLine();
  // The phone opens its line last and is still refused: the later login decides, not the later
  // connection.
  phone.openBattleLine();
  expect([phone.last(SC10160).code, tablet.battle?.isClosed]).toEqual([Code.NO_BATTLE, false]);
});

test('a battle cut off by the server going down counts for nobody', async () => {
  const rose = fightNeighbour();
  const before = { ...rose.player.assets };
  await server.records.save();
  restart();
  const again = join('Rose');
  expect(again.player.assets).toMatchObject(before);
  expect(again.has(SC10228)).toBe(false);
  again.search();
  expect(again.last(SC10250).code).toBe(Code.DONE);
});

test('a co-op entry is returned after a battle cut off by the server going down', async () => {
  const rose = join('Rose');
  raise(rose, 100);
  rose.search(COOP);
  play(clock, [rose], () => rose.has(SC10200));
  // Starting has spent one of five entries, and 4 is what gets saved. The 5 after the restart can
  // only come from giving the entry back.
  expect(rose.player.assets.co_times).toBe(4);
  await server.records.save();
  restart();
  expect(join('Rose').player.assets.co_times).toBe(5);
});
