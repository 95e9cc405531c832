/*
 * Runs a series of random battles on one client and compares what the client holds before and
 * after them. `holdings` brings the client back to its login view both times, so the two counts
 * describe the same situation. Each battle has its own seed, and a failure reports the battle's
 * number and diary.
 */
import { expect, test, vi } from 'vitest';
import type { Node } from '../../engine';
import { dice } from '../dice';
import { Game } from './Game';
import { checkPools } from './idle';
import { random } from './random';
import { fightWildly } from './wildFight';

/** To run more than usual: `FIGHTS=500 SEED=7 npx vitest run test/game/wildFights.test.ts`. */
const { FIGHTS = 6, SEED = 1 } = process.env;

/**
 * The sum starts at 1 for the node itself, so a node without children counts as 1.
 */
const count = (node: Node): number => node.children.reduce((sum, child) => sum + count(child), 1);

/** What the client holds after returning to its launcher and dropping what battles keep. */
function holdings(game: Game) {
  const { assetsMgr, engineEvents, EventMgr, scene } = game.modules;
  assetsMgr.showDisconnectTips();
  game.untilOpen('UITopNotify');
  game.tap('Notify/confirmBtn');
  game.untilOpen('UILoginSDK');
  assetsMgr.unuse(false, true);
  game.step(1000);
  return {
    nodes: count(scene),
    listeners: EventMgr.size,
    engineListeners: engineEvents.size,
    timers: game.client.time.waiting,
  };
}

test('whatever happens in a battle, it ends at home and leaves nothing behind', async () => {
  const game = await Game.enter();
  const before = holdings(game);
  game.enter();
  for (let fight = 0; fight < Number(FIGHTS); fight++) {
    // With SEED=2 the fourth battle gets seed 2003. The same number feeds `Math.random` and the
    // dice for the whims, so a battle's random choices can be repeated.
    const seed = Number(SEED) * 1000 + fight;
    const diary: string[] = [];
    vi.spyOn(Math, 'random').mockImplementation(random(seed));
    try {
      fightWildly(game, dice(seed), diary);
      checkPools(game);
    } catch (cause) {
      throw new Error(`Fight ${fight} of ${SEED}: ${diary.join(', ')}`, { cause });
    }
  }
  for (const [what, held] of Object.entries(holdings(game))) {
    expect(held, what).toBeLessThanOrEqual(before[what as keyof typeof before]);
  }
}, 4_000_000);
