import { vi } from 'vitest';
import { MemoryStore, type Node } from '../../engine';
import type { FakeMiniGame } from '../../engine/testing';
import { features } from '../../server/features';
import { GameServer, type Trial } from '../../server/GameServer';
import type { Player } from '../../server/Player';
import { MemoryStore as PlayerStore } from '../../server/store/MemoryStore';
import { type MiniGame, startMiniGame } from './miniGame';
import { ServerClock } from './ServerClock';
import type { Client } from './startClient';
import type { Network } from './startServer';

type Modules = typeof import('./client');

/** The clocks of client and server advance alternately in steps of this size. */
const SLICE_MS = 10;
const MOST_MS = 20_000;
/** As on a slow phone. There is less to compute than in the browser tests, which draw more. */
const FRAME_MS = 1000 / 30;
/** After a tap, the game has drawn at least once. */
const TAP_MS = 40;

/** What a game leaves to the next one. */
interface World {
  readonly clock: ServerClock;
  readonly trial: Trial;
  /** What the server keeps when it stops. */
  players: PlayerStore;
  server: GameServer;
  readonly store: MemoryStore;
  /** The runtime, if the game runs inside another app. */
  readonly miniGame?: MiniGame | undefined;
}

/** A device used before: the notice shows at the start, and servers can be chosen. */
function usedDevice(): MemoryStore {
  const store = new MemoryStore();
  store.setItem('INNER_NOTICE_TIME', '0');
  store.setItem('Account', 'Basil');
  return store;
}

function newWorld(
  trial: Trial = { isTaught: true, undisturbed: true },
  store = usedDevice(),
): World {
  const clock = new ServerClock();
  const players = new PlayerStore();
  return {
    clock,
    trial,
    players,
    server: new GameServer(clock, features, players, trial),
    store,
  };
}

/**
 * The whole game in one process: the real client without a screen, the real server, and time that
 * advances only in `step`. Each game imports the client afresh, so that none affects another.
 */
export class Game {
  private constructor(
    private readonly world: World,
    /** The client's own modules: `game.modules.RoleModel`. */
    readonly modules: Modules,
    readonly client: Client,
    public network: Network,
    /** The stand-in for the app in which the client runs. */
    private readonly app: FakeMiniGame | undefined,
  ) {}

  /** Opens the game on a new device. `world` is that of an earlier game, whose device is reused. */
  static async start(world: World = newWorld()): Promise<Game> {
    vi.resetModules();
    const app = world.miniGame && (await startMiniGame(world.miniGame, world.clock.now()));
    const modules = await import('./client');
    app?.answer();
    const client = await modules.startClient({ store: world.store, now: world.clock.now() });
    client.assets.web = true;
    client.time.period = FRAME_MS;
    return new Game(world, modules, client, modules.startServer(world.server), app?.runtime);
  }

  /** Opens the game for the very first time: nobody has completed the tutorial. */
  static startUntaught(): Promise<Game> {
    return Game.start(newWorld({}, new MemoryStore()));
  }

  /** Opens the game on a new device, inside another app. */
  static startOn(miniGame: MiniGame): Promise<Game> {
    return Game.start({ ...newWorld(), miniGame });
  }

  /** Opens the game on a new device and plays it to the main view. */
  static async enter(account = 'Rose', name = 'Rosemary'): Promise<Game> {
    const game = await Game.start();
    game.enter(account, name);
    return game;
  }

  /**
   * A new player on a new server, at the main view, whatever happened before: the start of each
   * test in a file. It continues with the previous test's client, which saves most of the time.
   */
  static async enterAnew(former?: Game): Promise<Game> {
    if (!former) return Game.enter();
    former.show();
    Object.assign(former.client.assets, { failures: {}, delays: {} });
    former.beginAnew();
    former.untilOpen('UITopNotify');
    // The last test may have just tapped there.
    former.step(1000);
    former.tap('Notify/confirmBtn');
    former.enter();
    return former;
  }

  /** Closes the game and opens it again on the same device. */
  restart(): Promise<Game> {
    for (const socket of this.network.sockets.connections) socket.onClose?.();
    return Game.start(this.world);
  }

  /** A second device on the same server. Time passes separately in each game. */
  beside(miniGame?: MiniGame): Promise<Game> {
    return Game.start({ ...this.world, store: usedDevice(), miniGame });
  }

  /** The same client returns to its launcher, and finds an empty server. Takes no time. */
  beginAnew(): void {
    const { clock, trial } = this.world;
    this.world.players = new PlayerStore();
    this.world.server = new GameServer(clock, features, this.world.players, trial);
    this.network = this.modules.startServer(this.world.server);
    this.modules.assetsMgr.showDisconnectTips();
  }

  /** Stops the server and starts it again `ms` later with what it has stored. Connections break. */
  async restartServer(ms = 0, others: readonly Game[] = []): Promise<void> {
    const { clock, players, server, trial } = this.world;
    await server.records.save();
    const next = new GameServer(clock, features, players, trial);
    const lines = [this, ...others].flatMap((game) => {
      const { connections } = game.network.sockets;
      game.world.server = next;
      game.network = game.modules.startServer(next);
      return connections;
    });
    clock.advance(ms);
    for (const line of lines) line.drop();
  }

  /** Lets time pass while the game isn't being played. */
  pass(ms: number): void {
    this.world.clock.advance(ms);
  }

  /** Puts the server's clock forward. Running timers take as long as before. */
  skip(ms: number): void {
    this.world.clock.put(ms);
  }

  /** The device's storage. */
  get store(): MemoryStore {
    return this.world.store;
  }

  /** The platform that runs the game inside another app. */
  get runtime(): FakeMiniGame {
    if (!this.app) throw new Error('The game runs by itself');
    return this.app;
  }

  get server(): GameServer {
    return this.world.server;
  }

  /** The player as the server knows them. */
  get player(): Player {
    const player = this.server.accounts.player(this.modules.RoleModel.id);
    if (!player) throw new Error('Nobody has entered the game');
    return player;
  }

  /** Errors that no caller could catch fail the test here. */
  step(ms: number): void {
    this.stepBeside([], ms);
  }

  /** Lets the same time pass on several devices. */
  stepBeside(others: readonly Game[], ms: number): void {
    for (let left = ms; left > 0; left -= SLICE_MS) {
      const slice = Math.min(left, SLICE_MS);
      for (const { client } of [this, ...others]) {
        client.time.step(slice);
        if (client.errors.length > 0) throw client.errors.shift();
      }
      this.world.clock.advance(slice);
    }
  }

  /** The player switches to another app. */
  hide(): void {
    this.client.time.hidden = true;
  }

  show(): void {
    this.client.time.hidden = false;
  }

  /** Lets time pass until the condition holds. */
  until(what: string, isSo: () => boolean): void {
    for (let waited = 0; !isSo(); waited += 50) {
      if (waited > MOST_MS) {
        const last = this.client.complaints.slice(-2).map((complaint) => `\n${complaint}`);
        throw new Error(`Waited in vain for ${what}; open: ${this.views()}${last.join('')}`);
      }
      this.step(50);
    }
  }

  /** Waits until the view is open; `view` is its name in `UIID`. */
  untilOpen(view: string): void {
    this.until(view, () => this.views().includes(view));
    // The view grows in. An immediate tap would count as the second of a double tap.
    this.step(260);
  }

  /** Paths are the same as in the browser's `game`: "Canvas/Main/…". */
  find(path: string): Node {
    return this.modules.gameConsole.find(path);
  }

  text(path: string): string {
    return this.modules.gameConsole.text(path);
  }

  /** Reads a number, which may have separators. */
  count(path: string): number {
    return Number(this.text(path).replaceAll(',', ''));
  }

  /** The texts on a node, in drawing order. */
  words(node: Node): string[] {
    const labels = node.getComponentsInChildren(this.modules.Label);
    return labels.filter((label) => label.node.live && label.text).map(({ text }) => text);
  }

  views(): string[] {
    return this.modules.gameConsole.views();
  }

  /** Like a finger: whatever covers the node gets the touch. */
  tap(path: string): void {
    const node = this.find(path);
    if (!node.live) throw new Error(`'${path}' is hidden`);
    this.modules.tapNode(node);
    this.step(TAP_MS);
  }

  type(path: string, text: string): void {
    const box = this.find(path).getComponent(this.modules.EditBox);
    if (!box) throw new Error(`There is no text box at '${path}'`);
    box.text = text;
  }

  /** Taps a text itself, the highest one if there are several. */
  tapText(text: string): void {
    this.modules.tapNode(this.modules.gameConsole.findText(text));
    this.step(TAP_MS);
  }

  /** A new tier and a new mode are celebrated before the player can continue. */
  passMilestone(): void {
    this.step(1500);
    this.until('the page', () => !this.views().includes('UIMilestone'));
    this.step(200);
  }

  /** Goes from the launcher into the garden, and waits until everything there has settled. */
  enter(account = 'Rose', name = 'Rosemary'): void {
    this.arrive(account, name);
    this.passGreeting();
    this.step(1000);
  }

  /**
   * Closes what opens by itself once per session: the login rewards and, for new players, the gifts
   * for payments.
   */
  passGreeting(): void {
    const { LoginWelfareModel } = this.modules;
    this.until('the login rewards', () => LoginWelfareModel.loginWelfareList.length > 0);
    this.step(1000);
    if (this.views().includes('UILoginWelfareWin')) this.tap('LoginWelfare/closeNode');
    this.step(500);
    if (this.views().includes('UIRechargeGiftView')) this.tap('RechargeGift/closeNode');
    this.step(300);
  }

  /** Looks at one gain after the other. */
  takeGains(): void {
    this.untilOpen('UIPushGain');
    for (let taps = 0; this.views().includes('UIPushGain'); taps++) {
      if (taps > 20) throw new Error('The gains never end');
      this.tap(this.find('PushGain/okNode').live ? 'PushGain/okNode' : 'PushGain/next');
      this.step(300);
    }
  }

  /** Goes from the launcher to the main view, with a name for a new player. */
  arrive(account = 'Rose', name = 'Rosemary'): void {
    this.login(account);
    this.chooseServer();
    this.comeIn(name);
  }

  /** Goes from the login to the main view. */
  comeIn(name = 'Rosemary'): void {
    this.untilOpen('UIMain');
    if (this.modules.RoleModel.name) return;
    this.untilOpen('UILoginCreateRole');
    this.type('LoginCreateRoleView/editBox', name);
    this.tap('LoginCreateRoleView/confirmNode');
    this.until('the name', () => this.modules.RoleModel.name === name);
    this.step(100);
  }

  /** Types the account name and continues. */
  login(account = 'Rose'): void {
    this.untilOpen('UILoginSDK');
    if (this.views().includes('UINoticeText')) this.tap('NoticeTextView/confirmBtn');
    this.type('LoginSDK/input', account);
    this.tap('LoginSDK/startNode');
  }

  /** If only one server is open, there is no choice. */
  chooseServer(name = 'Garden'): void {
    this.until('the way in', () => /SelectSrv|UILoad/.test(this.views().join()));
    if (!this.views().includes('UILoginSelectSrv')) return;
    this.step(260);
    this.tapText(name);
    this.tap('LoginSelectSrv/confirmNode');
  }
}
