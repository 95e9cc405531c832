import type { Battle } from '../../server/battle/Battle';
import { lobbyOf, type Terms } from '../../server/battle/Lobby';
import type { Mode } from '../../server/battle/modes';
import type { Seat } from '../../server/battle/Seat';
import type { Side } from '../../server/battle/Side';
import { MapType } from '../../src/fight/enums';
import { PoolType } from '../../src/util/PoolType';
import type { Game } from './Game';

/** The player's place in a battle, on the server. */
export function seatOf({ modules, server }: Game): Seat | undefined {
  const player = server.accounts.player(modules.RoleModel.id);
  return player && lobbyOf(server).seatOf(player);
}

export function battleOf(game: Game): Battle {
  const battle = seatOf(game)?.room?.battle;
  if (!battle) throw new Error('The player is in no battle');
  return battle;
}

export function sideOf(game: Game): Side {
  const side = battleOf(game).sides.find(({ player }) => player === game.player);
  if (!side) throw new Error('The player has no side');
  return side;
}

/** The opponent in the current battle gives up. */
export function win(game: Game): void {
  untilIn(game);
  const battle = battleOf(game);
  const other = battle.sides.find((side) => side !== sideOf(game));
  if (other) battle.giveUp(other);
}

/** Goes from the main view into a battle that has no button. It is free without `terms`. */
export function enterMode(game: Game, mode: Mode, terms: Terms = {}): void {
  game.modules.fightProtoMgr.priorityInit();
  lobbyOf(game.server).search(game.player, mode, terms);
  untilIn(game);
}

export function untilIn(game: Game): void {
  game.until('the battle', () => seatOf(game)?.isHere === true);
}

/** The player's plants, as shown by the client. */
export const plantsOf = ({ modules: { assetsMgr } }: Game) =>
  (assetsMgr.getMapRoleTypeRoles(MapType.MAP_SELF, PoolType.TYPE_ROLE_PLAY) ?? []).flatMap(
    (plant) => (plant?.getIsValid() ? plant : []),
  );

/** Two equal plants. */
export function pairOf(game: Game) {
  const plants = plantsOf(game);
  for (const one of plants) {
    const a = one.getData();
    const other = plants.find((each) => {
      const b = each.getData();
      return each !== one && a?.getBid() === b?.getBid() && a?.lev === b?.lev;
    });
    if (other) return [one.node, other.node] as const;
  }
  return null;
}

/** Whether there is a free cell, and energy for a new plant. */
export function canCall({ modules: { assetsMgr } }: Game): boolean {
  const energy = assetsMgr.getCharacterData()?.sp ?? 0;
  return assetsMgr._gridIndices.length > 0 && assetsMgr.getCurCallCost() <= energy;
}

/** Calls a plant, or merges two of them. */
export function act(game: Game): void {
  const pair = pairOf(game);
  if (pair && !canCall(game)) game.modules.drag(...pair, 3);
  else game.tap('controls/callButton');
}

/** The buttons that lead on from a result. */
const RESULTS: Readonly<Record<string, readonly string[]>> = {
  UIResultPVP: ['PVPResult/btns/okBtn'],
  UIResultPVE: ['PVEResult/okBtn'],
  UIRiskResult: ['RiskResult/winBtn', 'RiskResult/lossBtn2'],
};

export const resultOf = (game: Game) => game.views().find((view) => view in RESULTS);

/**
 * Waits until the result is shown, and returns its view. The player does as well as is possible
 * without thinking.
 */
export function fightOn(game: Game, fights = true): string {
  for (let seconds = 0; seconds < 900; seconds++) {
    const result = resultOf(game);
    if (result) return result;
    if (fights) act(game);
    game.step(900);
  }
  throw new Error(`The battle never ends; open: ${game.views()}`);
}

/** Taps what leads on from the current result, as soon as it is there. */
export function answerResult(game: Game): void {
  const buttons = RESULTS[resultOf(game) ?? ''] ?? [];
  const button = buttons.find((path) => game.find(path).live);
  if (button) game.tap(button);
}

/** Goes from the result to the main view. */
export function leaveResult(game: Game): void {
  for (let pages = 0; pages < 5; pages++) {
    game.step(3000);
    answerResult(game);
  }
  game.untilOpen('UIMain');
  if (game.views().includes('UIRiskMain')) game.tap('Risk/bar/back');
  game.step(500);
  passMilestone(game);
  passOffer(game);
}

/** A new tier and a new mode are celebrated. */
function passMilestone(game: Game): void {
  game.until('the page', () => !game.views().includes('UIMilestone'));
  game.step(200);
}

/** Players who have lost several times are offered a pack, which opens by itself. */
function passOffer(game: Game): void {
  const isComing = () => game.views().includes('UIPushGiftOpen');
  game.until('the offer', () => !isComing());
  game.step(500);
  if (game.views().includes('UIRevengeGift')) game.tap('RevengeGift/closeNode');
  game.step(300);
}

/** Taps a button, and the same spot again slightly later, whatever is there by then. */
export function tapAgain(game: Game, path: string, ms: number): void {
  const { modules } = game;
  const spot = modules.spotOf(game.find(path));
  game.tap(path);
  game.step(ms);
  modules.tapNode(spot);
  game.step(20);
}

/**
 * Fights from a panel, with a second tap after each one: nothing may start or end that the player
 * hasn't seen. `toPanel` handles whatever covers the panel.
 */
export function fightWithSecondTaps(game: Game, playBtn: string, toPanel: () => void): void {
  for (const pause of [350, 500, 700, 900]) {
    const expectNoBattle = (after: string) => {
      game.step(6000);
      if (seatOf(game)) throw new Error(`A tap ${pause} ms after ${after} has begun a battle`);
      toPanel();
    };
    tapAgain(game, playBtn, pause);
    untilIn(game);
    battleOf(game).winners = [sideOf(game)];
    game.untilOpen('UIResultPVP');
    game.step(4000);
    tapAgain(game, 'PVPResult/btns/okBtn', pause);
    expectNoBattle('the result');
    game.tap(playBtn);
    game.step(1400);
    tapAgain(game, 'FightMatchNode/cancelButton', pause);
    expectNoBattle('"Cancel"');
  }
}

/** At the main view, with nothing over it and no battle in progress. */
export function isHome(game: Game): boolean {
  const { assetsMgr, RoleModel, uiManager } = game.modules;
  const views = game.views().filter((view) => view !== 'UIAnnounceMent');
  return (
    views.join() === 'UIMain,UIMessage' &&
    !uiManager.isOpening &&
    !!game.server.accounts.player(RoleModel.id)?.connection &&
    seatOf(game) === undefined &&
    !assetsMgr.getMapNode()
  );
}
