import { frameHooks, type Node, Rect, ScrollView, scene, screen } from '../../engine';
import { picturesArrived } from '../../engine/render';
import { setDeck } from '../../server/garden';
import type { Player } from '../../server/Player';
import { Game } from '../../test/game/Game';
import type { MiniGameName } from '../../test/game/miniGame';
import { random } from '../../test/game/random';
import { drawFriends } from '../miniGame/drawFriends';

/** The player: prepared by a function in one of the page's modules. */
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
/** After this long without new views, no more will open. */
const ALONE = 3000;
const ALWAYS_OPEN = ['UIMain', 'UIMessage', 'UIAnnounceMent'];

/** The page's game. Its time stands still and nothing is drawn unless requested. */
export let game: Game;
let draw: () => void;
let hands: Iterator<void> | null = null;

function take(started: Game): void {
  game = started;
  draw = frameHooks.draw;
  frameHooks.draw = () => {};
}

/** Plays to the main screen. With the same seed, the result is always the same. */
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

/** Gifts and offers open by themselves, one after the other. Closes each until no more come. */
async function sendGuestsHome(): Promise<void> {
  const guests = () => game.views().filter((view) => !ALWAYS_OPEN.includes(view));
  for (let alone = 0; alone < ALONE; alone += 100) {
    await pass(100);
    if (guests().length === 0) continue;
    // Some close by themselves.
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

/** `spot` is the path of a node, or a text. */
export function tap(spot: string): void {
  if (spot.includes('/')) game.tap(spot);
  else game.tapText(spot);
}

/** From now on the player acts in each frame. */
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

/** Draws the game's current state, with all pictures and letters. */
export async function look(): Promise<void> {
  do {
    draw();
    await Promise.all([picturesArrived(), document.fonts.ready]);
    // Newly loaded letters are painted in the next frame.
    await new Promise((done) => setTimeout(done));
    draw();
  } while (document.fonts.status === 'loading');
}

/** Draws a frame like in the players' game. */
export function drawFrame(): void {
  step();
  draw();
}

/** Nodes without a size may contain others that have one. */
function countSeen(node: Node, sight: Rect): number {
  if (!node.active || (node.width > 0 && !node.worldBox().intersects(sight))) return 0;
  return node.children.reduce((sum, child) => sum + countSeen(child, sight), 1);
}

/** The number of nodes on the screen. */
export function size(): number {
  const { width, height } = screen.visibleSize;
  return countSeen(scene, new Rect(0, 0, width, height));
}

/** Scrolls the list in the middle of the screen to an edge. */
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
