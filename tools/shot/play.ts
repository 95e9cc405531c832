import { frameHooks } from '../../engine';
import { picturesArrived } from '../../engine/render';
import { adventure } from '../../server/battle/modes';
import { setDeck } from '../../server/garden';
import type { Player } from '../../server/Player';
import { enterMode } from '../../test/game/fighting';
import { Game } from '../../test/game/Game';
import type { MiniGameName } from '../../test/game/miniGame';
import { random } from '../../test/game/random';
import { drawFriends } from '../miniGame/drawFriends';
import { fight } from './hands';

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
const buttons: Readonly<Record<string, string>> = {
  versus: 'FightMain/fightNode/startBtn',
  coop: 'FightMain/teamNode/startBtn',
};

let game: Game;
let hands: Generator<void> | null = null;
let draw: () => void;

/** Plays to the main screen. Who looks twice sees the same: chance follows the seed. */
export async function enter(
  { module, name }: Who,
  seed: number,
  deck: number[],
  app: MiniGameName | '',
): Promise<void> {
  const prepare = modules[module]?.[name];
  if (!prepare) throw new Error(`There is no player '${name}' in ${module}`);
  Math.random = random(seed);
  game = app ? await Game.startOn({ name: app, prepare: drawFriends }) : await Game.start();
  draw = frameHooks.draw;
  // Nobody looks yet.
  frameHooks.draw = () => {};
  const player = game.server.accounts.create('Rose');
  player.name = 'Rosemary';
  prepare(player, game);
  const plants = deck.map((bid) => ({ bid, evolved: 0 }));
  if (deck.length > 0) setDeck(player, plants);
  if (app) game.comeIn();
  else game.arrive();
  await passGreeting();
}

/** The gifts of the day come by themselves, while there is one to claim. */
async function passGreeting(): Promise<void> {
  const isOpen = () => game.views().includes('UILoginWelfareWin');
  for (let waited = 0; !isOpen() && waited < 3000; waited += 100) await pass(100);
  await pass(OPENING);
  if (isOpen()) game.tap('LoginWelfare/closeNode');
  await pass(OPENING);
}

/** Opens a view over the main screen, and taps what is named there: paths of nodes, or texts. */
export async function open(view: string, args: object | undefined, taps: string[]): Promise<void> {
  if (!game.views().includes(view)) game.modules.gameConsole.open(view, args);
  game.untilOpen(view);
  for (const spot of taps) {
    await pass(OPENING);
    if (spot.includes('/')) game.tap(spot);
    else game.tapText(spot);
  }
}

export function close(view: string): void {
  const { UIID, uiManager } = game.modules;
  if (view !== 'UIMain') uiManager.close(UIID[view as keyof typeof UIID]);
}

/** Looks for a battle, which somebody then fights while time passes. He merges once so many plants stand. */
export function begin(battle: string, mergeFrom: number): void {
  const button = buttons[battle];
  if (button) game.tap(button);
  else enterMode(game, adventure(Number(battle)));
  hands = fight(game, mergeFrom);
}

export async function pass(ms: number): Promise<void> {
  for (let frames = Math.round(ms / FRAME); frames > 0; frames--) {
    hands?.next();
    game.step(FRAME);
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
