/*
 * Breaks the client's connection in a short session at every message, and in other ways, and
 * checks that the player gets back into the game with the state the server holds. Each game begins
 * with startGame, which resets the shared client and gives it a new server; the steps of
 * intoTheGame then log in. Those steps judge their progress by the client's models and by the
 * flags in `client`, which a restart clears, so play begins again from the first step after one. A
 * single client and a single manual clock serve all the tests.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import type { ManualTime } from '../../engine/testing';
import { gain } from '../../server/assets';
import type { Player } from '../../server/Player';
import { EventMgr } from '../../src/core/EventMgr';
import { RoleController } from '../../src/features/account/role/RoleController';
import { RoleEvent } from '../../src/features/account/role/RoleEvent';
import { RoleModel } from '../../src/features/account/role/RoleModel';
import { ConnectController } from '../../src/features/start/login/ConnectController';
import { LoginController } from '../../src/features/start/login/LoginController';
import { LoginModel } from '../../src/features/start/login/LoginModel';
import { assetsMgr } from '../../src/fight';
import { ClientSocketType, protoLib } from '../../src/proto/ProtoLib';
import { CS10302 } from '../../src/proto/ProtoMessages';
import { UIID } from '../../src/ui/UIID';
import { uiManager } from '../../src/ui/uiManager';
import { Upgrade } from '../../src/upgrade/Upgrade';
import { GameEvent } from '../../src/util/GameEvent';
import { cutLineEverywhere } from './lineCut';
import { play, type Step } from './play';
import { startClient } from './startClient';
import { type Network, startServer } from './startServer';

/** The player needs no other views. */
const views: readonly number[] = [UIID.UIReconnection, UIID.UINotify, UIID.UITopNotify];

const client = { updated: false, entered: false, thrownOut: false };

/**
 * Runs at every GAME_RESTART. With the flags cleared, play finds 'update' unfinished and logs in
 * from the beginning. A restart counts as being thrown out only if a role already had an id.
 */
function forget(): void {
  Object.assign(client, { updated: false, entered: false, thrownOut: RoleModel.id !== '' });
  LoginModel.clearData();
}

let time: ManualTime;

beforeAll(async () => {
  const { errors, ...started } = await startClient();
  time = started.time;
  uiManager.setShield((id) => !views.includes(id));
  time.step(100);
  EventMgr.on(GameEvent.GAME_RESTART, forget);
  EventMgr.on(RoleEvent.READY, () => {
    client.entered = true;
  });
  // Vitest calls the function returned here after the last test, so an error collected during any
  // of them still fails the run.
  return () => expect(errors).toEqual([]);
});

function startGame(): Network {
  protoLib.closeAllSockets();
  uiManager.closeAll();
  EventMgr.emit(GameEvent.GAME_RESTART);
  // The restart just emitted sets this to true if the previous game left a role id behind. That
  // restart belongs to the setup and must not count.
  client.thrownOut = false;
  const network = startServer();
  network.sockets.latency = 20;
  return network;
}

/**
 * Goes by the id the client holds, so it throws until the client has one that the server knows.
 * Call it only after the login.
 */
function playerOf({ server }: Network): Player {
  const player = server.accounts.player(RoleModel.id);
  if (!player) throw new Error('The server has no such player');
  return player;
}

/** The client isn't waiting for anything, and the server knows it. */
const isSound = (network: Network) =>
  protoLib.checkSocketIsOpen() &&
  !uiManager.isOpen(UIID.UIReconnection) &&
  !!playerOf(network).connection;

/**
 * The order matters: play acts on the first step that isn't done, and each step builds on those
 * before it.
 */
const intoTheGame: readonly Step[] = [
  {
    name: 'update',
    done: () => client.updated,
    act() {
      Upgrade.upgrade(() => {
        client.updated = true;
      });
    },
  },
  {
    name: 'account',
    done: () => !!LoginModel.server,
    act: () => LoginController.loginAccount('Rose'),
  },
  { name: 'login', done: () => !!LoginModel.ticket, act: () => ConnectController.connect() },
  { name: 'entry', done: () => client.entered, act: () => RoleController.send10300() },
];

test("wherever the connection breaks, the client ends up logged in, with the server's state", () => {
  const games = cutLineEverywhere(startGame, (network) => {
    let given = false;
    const gift: Step = {
      name: 'gift',
      // Without `given`, equal amounts before the gift would already pass as done.
      done: () => given && RoleModel.asset.gold === playerOf(network).assets.gold,
      act() {
        // play repeats an act that shows no result within 8 seconds. The gold is given once, while
        // the request below goes out again each time.
        if (!given) gain(playerOf(network), { gold: 100 });
        given = true;
        protoLib.send(new CS10302());
      },
    };
    play([
      ...intoTheGame,
      {
        name: 'name',
        done: () => RoleModel.name === 'Rosemary',
        act: () => RoleController.send10311('Rosemary', 1),
      },
      gift,
      { name: 'line', done: () => isSound(network), act() {} },
    ]);
    const { name, assets } = playerOf(network);
    expect([RoleModel.name, RoleModel.asset.gold]).toEqual([name, assets.gold]);
    // The gift makes up 100 of the 2100, so gold given twice would show as 2200. Fixed values also
    // catch a client and a server that agree on something wrong.
    expect([name, assets.gold]).toEqual(['Rosemary', 2100]);
    // A client accepted by the server returns without starting over.
    expect(client.thrownOut).toBe(false);
  });
  // Two kinds of cut, each hitting one or two messages in a row, make four games per message. More
  // than 50 games therefore means a session of at least 13 messages.
  expect(games).toBeGreaterThan(50);
});

test("a battle's lost connection is restored without affecting the other", () => {
  const network = startGame();
  play(intoTheGame);
  assetsMgr.doBattle();
  time.step(100);
  const before = network.sockets.connections.length;
  network.sockets.connections.at(-1)?.drop();
  time.step(100);
  expect(protoLib.checkSocketIsOpen(true)).toBe(false);
  assetsMgr.showConnectView(ClientSocketType.BATTLE);
  // This is shorter than the latency of 20 ms set in startGame, so the reconnection view must
  // still be open.
  time.step(10);
  expect(uiManager.isOpen(UIID.UIReconnection)).toBe(true);
  time.step(1000);
  expect(uiManager.isOpen(UIID.UIReconnection)).toBe(false);
  expect(protoLib.checkSocketIsOpen(true)).toBe(true);
  // Lost connections stay in the list. Exactly one more means that only the battle's line was
  // renewed.
  expect(network.sockets.connections).toHaveLength(before + 1);
  expect(isSound(network)).toBe(true);
});

const nothing = () => {};

/**
 * Logs in to the account that intoTheGame uses, directly on the server and without a socket.
 */
function loginElsewhere({ server }: Network): void {
  const { id, ticket } = server.accounts.admit('Rose');
  server.accounts.login(id, ticket);
}

// The flag tells whether the client keeps trying to connect while the dialog is open.
test.each<[string, (network: Network) => void, boolean]>([
  [
    'there is no way to the server',
    ({ sockets }) => Object.assign(sockets, { offline: true }),
    true,
  ],
  ['connections hang', ({ sockets }) => Object.assign(sockets, { latency: 1e6 }), true],
  ['somebody else has logged in', loginElsewhere, false],
  ['the server says nothing', (network) => Object.assign(network, { carry: nothing }), false],
])('when %s, a dialog leads back to the start, and from there into the game', (_, harm, goesOn) => {
  const network = startGame();
  play(intoTheGame);
  // Taken before the harm, because one of the cases replaces it.
  const { carry } = network;
  harm(network);
  network.sockets.connections.at(-1)?.drop();
  time.step(26_000);
  expect(uiManager.isOpen(UIID.UITopNotify)).toBe(true);
  const connect = vi.spyOn(network.sockets, 'connect');
  time.step(10_000);
  expect(connect.mock.calls.length > 0).toBe(goesOn);
  Object.assign(network, { carry });
  Object.assign(network.sockets, { offline: false, latency: 0 });
  // The step does nothing itself: play confirms the open dialog, and the restart that follows
  // clears `entered`.
  play([{ name: 'restart', done: () => !client.entered, act: nothing }]);
  // Nothing restores the old login.
  connect.mockClear();
  time.step(31_000);
  expect(connect).not.toHaveBeenCalled();
  play(intoTheGame);
  expect(isSound(network)).toBe(true);
});
