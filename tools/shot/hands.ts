import type { Node } from '../../engine';
import { finger, spotOf } from '../../engine/testing';
import { MapType } from '../../src/fight/enums';
import { PoolType } from '../../src/util/PoolType';
import { answerResult, canCall, pairOf, plantsOf, resultOf } from '../../test/game/fighting';
import type { Game } from '../../test/game/Game';

/** In frames. */
const PAUSE = 20;
const DRAG = 15;
/** How long a result stays on screen, in frames. */
const RESULT = 240;

function* rest(frames: number): Generator<void> {
  for (let i = 0; i < frames; i++) yield;
}

function* tap(node: Node): Generator<void> {
  finger.down(node);
  yield* rest(3);
  finger.up(node);
}

function* drag(from: Node, to: Node): Generator<void> {
  const [start, end] = [spotOf(from), spotOf(to)];
  finger.down(start);
  for (let i = 1; i <= DRAG; i++) {
    yield;
    finger.move(start.lerp(end, i / DRAG));
  }
  yield;
  finger.up(end);
}

/** A card in the deck that can be raised. */
function cardOf({ modules: { assetsMgr } }: Game): Node | undefined {
  const cards = assetsMgr.getMapRoleTypeRoles(MapType.MAP_SELF, PoolType.TYPE_ROLE_LEV) ?? [];
  const energy = assetsMgr.getCharacterData()?.sp ?? 0;
  const price = (card: (typeof cards)[number]) => Number(card?.getData()?.levCost);
  return cards.find((card) => price(card) > 0 && price(card) <= energy / 2)?.node;
}

/**
 * Fights like a person, with one frame per step: calls when possible, merges equal plants once
 * there are this many, and leaves the result.
 */
export function* fight(game: Game, mergeFrom: number): Generator<void> {
  for (;;) {
    yield* rest(PAUSE);
    if (resultOf(game)) {
      yield* rest(RESULT);
      answerResult(game);
      continue;
    }
    if (!game.modules.assetsMgr.getMapNode()) continue;
    const pair = plantsOf(game).length >= mergeFrom ? pairOf(game) : null;
    const card = cardOf(game);
    if (pair) yield* drag(...pair);
    else if (canCall(game)) yield* tap(game.find('controls/callButton'));
    else if (card) yield* tap(card);
  }
}
