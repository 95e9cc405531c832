/*
 * Plays a battle by random actions until the player is home again, while a diary records each
 * step. In every round `fightWildly` looks at the topmost view: with none open and a map present
 * it picks one of the weighted whims, otherwise it answers the view in its usual way or presses
 * some button. The choices made here come from the `roll` passed in, so a fixed sequence of rolls
 * repeats them.
 */
import { plantId, plants } from '../../assets/data/plants';
import type { Node } from '../../engine';
import { adventure, searched } from '../../server/battle/modes';
import { setDeck } from '../../server/garden';
import { enterMode, isHome, plantsOf } from './fighting';
import type { Game } from './Game';
import { usual } from './playOn';

/**
 * Has to return a whole number from 0 up to, but not including, `sides`, as `one` uses it as an
 * index.
 */
export type Roll = (sides: number) => number;
type Whim = (game: Game, roll: Roll) => void;

const DECK = 5;
const LEVELS = 5;
const MOST_ACTS = 4000;
const modes = [...searched.values(), adventure(1), adventure(2), adventure(7)];

/**
 * The list must not be empty: the cast would hide an undefined result.
 */
function one<T>(all: readonly T[], roll: Roll): T {
  return all[roll(all.length)] as T;
}

const mapOf = ({ modules }: Game) => modules.assetsMgr.getMapNode();

function somewhere(game: Game, roll: Roll) {
  const { x, y, width, height } = game.find('Canvas').worldBox();
  return { x: x + roll(width), y: y + roll(height) };
}

/** Everything that can be pressed, whatever covers it. */
const buttonsOf = (game: Game): Node[] =>
  game
    .find('Canvas')
    .getComponentsInChildren(game.modules.Button)
    .flatMap(({ node }) => (node.live ? node : []));

const drag: Whim = (game, roll) => {
  const plants = plantsOf(game);
  if (plants.length === 0) return;
  const from = one(plants, roll).node;
  // Three of four drags end on a plant, possibly the same one, and the fourth ends anywhere on the
  // canvas.
  const to = roll(4) > 0 ? one(plants, roll).node : somewhere(game, roll);
  game.modules.drag(from, to, 1 + roll(4));
};

const hide: Whim = (game, roll) => {
  game.hide();
  game.step(one([50, 1000, 4000, 8000, 30_000, 90_000], roll));
  game.show();
};

const cut: Whim = ({ network }, roll) => {
  const { connections } = network.sockets;
  // Cuts the newest connection or the newest two, as the slice starts at -1 or -2.
  for (const line of connections.slice(-1 - roll(2))) line.drop();
};

const lose: Whim = (game, roll) => {
  const { EngineEvent, engineEvents } = game.modules;
  const { sockets } = game.network;
  sockets.offline = true;
  for (const line of sockets.connections) line.drop();
  game.step(one([1000, 8000, 20_000, 70_000], roll));
  sockets.offline = false;
  // Announced only after `offline` is cleared, so that listeners which reconnect at once find the
  // network back.
  engineEvents.emit(EngineEvent.ONLINE);
};

const slow: Whim = ({ network }, roll) => {
  network.sockets.latency = one([0, 0, 50, 150, 400], roll);
};

const call: Whim = (game) => game.tap('controls/callButton');
const tapAnywhere: Whim = (game, roll) => game.modules.tapNode(somewhere(game, roll));
const press: Whim = (game, roll) => {
  const buttons = buttonsOf(game);
  if (buttons.length > 0) game.modules.tapNode(one(buttons, roll));
};

/**
 * Repeating a whim gives it weight: of the 144 entries below, 60 are calls and just one is a loss
 * of the network.
 */
const often = (times: number, whim: Whim) => Array<Whim>(times).fill(whim);

/** What a player does to a battle, and what happens to them. */
const whims: readonly Whim[] = [
  ...often(60, call),
  ...often(60, drag),
  ...often(15, tapAnywhere),
  ...often(5, press),
  ...[hide, cut, lose, slow],
];

/** A battle in a random mode with a random deck, until the player is back home. */
export function fightWildly(game: Game, roll: Roll, diary: string[]): void {
  const deck = Array.from({ length: DECK }, (_, i) => {
    // Each slot draws from its own share of the plants, so none comes twice. With 36 plants a
    // share is 7, and the second slot gets a number from 8 to 14.
    const share = Math.floor(plants.length / DECK);
    return { bid: plantId(1 + i * share + roll(share), 1 + roll(LEVELS)), evolved: roll(2) };
  });
  setDeck(game.player, deck);
  const mode = { ...one(modes, roll), lives: 1 + roll(2) };
  diary.push(`mode ${mode.type} with ${deck.map(({ bid }) => bid)}`);
  enterMode(game, mode);
  for (let acts = 0; !isHome(game); acts++) {
    if (acts === MOST_ACTS) throw new Error(`It never ends; open: ${game.views()}`);
    const view = game.views().findLast((name) => name !== 'UIMessage' && name !== 'UIAnnounceMent');
    if (!view && mapOf(game)) {
      const whim = one(whims, roll);
      // The name of the constant that holds the whim, which makes the diary readable.
      diary.push(whim.name);
      whim(game, roll);
    } else if (view) {
      diary.push(view);
      (usual[view] ?? press)(game, roll);
    }
    game.step(50 + roll(1200));
  }
  // `slow` may have left a delay that would carry over into the next battle.
  game.network.sockets.latency = 0;
}
