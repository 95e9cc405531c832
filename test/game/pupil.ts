import { findPlant } from '../../server/garden';
import { keepers } from '../../server/kept';
import { canCall, pairOf } from './fighting';
import type { Game } from './Game';
import { type Acts, usual } from './playOn';

/** Taps what the arrow points at. */
function follow(game: Game): void {
  const light = game.find('Canvas').find('GuideMaskView')?.find('ring');
  if (light?.live) game.modules.tapNode(light);
}

const acts: Acts = {
  ...usual,
  UIGuideDramaView(game) {
    const tick = game.find('GuideDramaView').find('confim');
    if (tick) game.modules.tapNode(tick);
  },
  UIGuideMain(game) {
    const cells = game.find('GuideMainView/list').find('content')?.children ?? [];
    const open = cells.find((cell) => cell.find('effectNode')?.live);
    if (open) game.modules.tapNode(open);
  },
  UIGuideGain: (game) => game.tap('GuideGainView'),
  UIResultPVP: (game) => game.tap('PVPResult/btns/okBtn'),
  UIMain: follow,
  UIPlantTip: follow,
  UIPlantUpgrade: (game) => game.tap('PlantUpgrade'),
  UIBoxGain(game) {
    const isOpen = game.find('BoxGain/okNode').live;
    game.tap(isOpen ? 'BoxGain/okNode' : 'BoxGain/box');
  },
};

/** Calls a plant, or merges two. */
function fight(game: Game): void {
  const pair = pairOf(game);
  if (pair && !canCall(game)) game.modules.drag(...pair, 3);
  else game.tap('controls/callButton');
}

/** Copies the hand, if there is one: it taps something, or drags it to another place and returns. */
function copyHand(game: Game, patience: number): void {
  const hand = game.find('Canvas').find('GuideMaskView')?.find('finger');
  if (!hand?.live) return;
  game.step(patience * 1000);
  const places = Array.from({ length: 40 }, () => {
    game.step(50);
    return hand.toWorld();
  });
  places.sort((a, b) => 1000 * (a.x - b.x) + a.y - b.y);
  const [from, to] = [places[0], places.at(-1)];
  if (from && to) game.modules.drag(from, to, 3);
}

/** Does the obvious thing, wherever the player is. */
function goOn(game: Game, patience: number): void {
  const { assetsMgr } = game.modules;
  const top = game
    .views()
    .findLast((view) => !/Message|AnnounceMent|GuideMask|GuideNight|Compose/.test(view));
  const act = acts[top ?? ''];
  if (act) act(game);
  else if (!top && assetsMgr.getMapNode() && !assetsMgr.isEnd) {
    if (patience > 0) copyHand(game, patience);
    else fight(game);
  }
}

interface Manner {
  /** Immediately taps everything a second time. */
  readonly isHasty?: boolean;
  /** In battles, only copies the hand, after watching it for this many seconds. */
  readonly patience?: number;
}

/** Plays on until the condition holds. */
export function learn(
  game: Game,
  what: string,
  isDone: () => boolean,
  { isHasty = false, patience = 0 }: Manner = {},
): void {
  const most = patience > 0 ? 200 : 600;
  for (let tries = 0; !isDone(); tries++) {
    if (tries > most) throw new Error(`The player never came to ${what}; open: ${game.views()}`);
    goOn(game, patience);
    game.step(isHasty ? 60 : 700);
    if (!isHasty) continue;
    try {
      goOn(game, patience);
    } catch {
      // The tapped thing has disappeared.
    }
    game.step(640);
  }
}

export function untilSaid(game: Game, words: string): void {
  game.until(`'${words}'`, () => game.modules.gameConsole.reads(words));
  // The view grows in.
  game.step(300);
}

export const isAtMain = (game: Game) => () => game.views().includes('UIMain');

/** Whether the player is in a battle of the given kind, or in any. */
export const isInBattle = (game: Game, type?: number) => (): boolean => {
  const { assetsMgr } = game.modules;
  return !!assetsMgr.getMapNode() && (type === undefined || assetsMgr.dungType === type);
};

/** Returns to the launcher in the same session, for the next player. */
export function backToLauncher(game: Game): void {
  game.modules.assetsMgr.showDisconnectTips();
  game.untilOpen('UITopNotify');
  game.tap('Notify/confirmBtn');
}

/** The tutorial steps that the player has completed. Chapter 2, step 3 is 203. */
export function stepsOf({ modules, server }: Game): ReadonlySet<number> {
  const player = server.accounts.player(modules.RoleModel.id);
  return player ? (keepers.get('tutorial')?.(player as never) as Set<number>) : new Set();
}

export const GIFT = 2;
/** Cards of the plant that the tutorial gives. New players have the plant but no cards of it. */
export const gifts = (game: Game) => findPlant(game.player, 10301)?.num;

/** From the first frame to the sign with the name that the game suggests. */
export function tellName(game: Game): void {
  game.login();
  game.chooseServer();
  game.until('the sign', () => !!game.find('Canvas').find('confim'));
  game.step(1000);
  game.tap('GuideDramaView/confim');
}
