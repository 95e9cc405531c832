import { frameHooks, type Node, Rect, ScrollView, scene, screen } from '../../engine';
import { picturesArrived } from '../../engine/render';
import { setDeck } from '../../server/garden';
import type { Player } from '../../server/Player';
import { Game } from '../../test/game/Game';
import type { MiniGameName } from '../../test/game/miniGame';
import { random } from '../../test/game/random';
import { drawFriends } from '../miniGame/drawFriends';

/** Who plays: a function of one of the page's modules prepares him. */
export interface Who {
  module: string;
  name: string;
}

type Prepare = (player: Player, game: Game) => void;

declare global {
  var modules: Record<string, Record<string, Prepare>>;
}

const FRAME = 1000 / 60;
const OPENING = 1000;
/** Once nothing has come for so long, nothing more will. */
const ALONE = 3000;
const ALWAYS_OPEN = ['UIMain', 'UIMessage', 'UIAnnounceMent'];

/** The page's game. Time stands still in it, and nothing is drawn, until somebody asks for it. */
export let game: Game;
let draw: () => void;
let hands: Iterator<void> | null = null;

function take(started: Game): void {
  game = started;
  draw = frameHooks.draw;
  frameHooks.draw = () => {};
}

/** Plays to the main screen. Who looks twice sees the same: chance follows the seed. */
export async function enter(
  { module, name }: Who,
  seed: number,
  deck: number[],
  app?: MiniGameName,
): Promise<void> {
  const prepare = modules[module]?.[name];
  if (!prepare) throw new Error(`There is no player '${name}' in ${module}`);
  await enterAs(prepare, seed, deck, app);
}

export async function enterAs(
  prepare: Prepare,
  seed = 1,
  deck: number[] = [],
  app?: MiniGameName,
): Promise<void> {
  Math.random = random(seed);
  take(app ? await Game.startOn({ name: app, prepare: drawFriends }) : await Game.start());
  const player = game.server.accounts.create('Rose');
  game.server.accounts.rename(player, 'Rosemary');
  prepare(player, game);
  const plants = deck.map((bid) => ({ bid, evolved: 0 }));
  if (deck.length > 0) setDeck(player, plants);
  if (app) game.comeIn();
  else game.arrive();
  await sendGuestsHome();
}

/** Somebody opens the game for the first time, and sees the tutorial. */
export async function enterUntaught(seed = 1): Promise<void> {
  Math.random = random(seed);
  take(await Game.startUntaught());
  game.login();
  game.chooseServer();
}

/** Gifts and offers open by themselves, one after the other. Each is closed, until no more come. */
async function sendGuestsHome(): Promise<void> {
  const guests = () => game.views().filter((view) => !ALWAYS_OPEN.includes(view));
  for (let alone = 0; alone < ALONE; alone += 100) {
    await pass(100);
    if (guests().length === 0) continue;
    // Some only pass by.
    await pass(OPENING);
    guests().forEach(close);
    alone = 0;
  }
}

/** Opens a view, which then needs its time. */
export function open(view: string, args?: object): void {
  if (!game.views().includes(view)) game.modules.gameConsole.open(view, args);
}

export function close(view: string): void {
  const { UIID, uiManager } = game.modules;
  if (view !== 'UIMain') uiManager.close(UIID[view as keyof typeof UIID]);
}

/** The path of a node, or a text. */
export function tap(spot: string): void {
  if (spot.includes('/')) game.tap(spot);
  else game.tapText(spot);
}

/** From now on somebody does something in each frame. */
export function engage(player: Iterator<void>): void {
  hands = player;
}

function step(): void {
  hands?.next();
  game.step(FRAME);
}

export async function pass(ms: number): Promise<void> {
  for (let frames = Math.round(ms / FRAME); frames > 0; frames--) {
    step();
    await picturesArrived();
  }
}

/** Shows the game as it is, with all pictures and letters. */
export async function look(): Promise<void> {
  do {
    draw();
    await Promise.all([picturesArrived(), document.fonts.ready]);
    // Letters that have come are painted with the next frame.
    await new Promise((done) => setTimeout(done));
    draw();
  } while (document.fonts.status === 'loading');
}

/** One frame as players have it. */
export function drawFrame(): void {
  step();
  draw();
}

/** Nodes without a size hold others that have one. */
function countSeen(node: Node, sight: Rect): number {
  if (!node.active || (node.width > 0 && !node.worldBox().intersects(sight))) return 0;
  return node.children.reduce((sum, child) => sum + countSeen(child, sight), 1);
}

/** How much there is on the screen. */
export function size(): number {
  const { width, height } = screen.visibleSize;
  return countSeen(scene, new Rect(0, 0, width, height));
}

/** The list in the middle of the screen runs to an edge. */
export function scroll(edge: 'top' | 'bottom', seconds: number): void {
  const { width, height } = screen.visibleSize;
  const middle = { x: width / 2, y: height / 2 };
  const list = scene
    .getComponentsInChildren(ScrollView)
    .findLast(
      ({ view, maxPlace }) => maxPlace.y > 0 && view?.live && view.worldBox().contains(middle),
    );
  if (!list) throw new Error('There is no long list');
  list.scrollToEdge(edge, seconds, false);
}
