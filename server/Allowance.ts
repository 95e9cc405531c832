import type { GameServer } from './GameServer';
import type { Player } from './Player';

/** An allowance that permits a burst, and a certain rate on average. */
export class Allowance {
  private used = 0;
  private lastTime = 0;

  constructor(
    private readonly burst: number,
    private readonly perSecond: number,
  ) {}

  /** Returns false if that is one too many: then nothing is taken. */
  take(now: number): boolean {
    const passed = Math.max(now - this.lastTime, 0);
    this.lastTime = now;
    this.used = Math.max(this.used - (passed / 1000) * this.perSecond, 0);
    if (this.used + 1 > this.burst) return false;
    this.used++;
    return true;
  }
}

/**
 * One per player: `const mayShout = pace(1, 0.5)`, then `mayShout(player)` counts a shout. With the
 * server in place of a player, it counts for everybody together.
 */
export function pace(burst: number, perSecond: number): (payer: Player | GameServer) => boolean {
  const allowances = new WeakMap<Player | GameServer, Allowance>();
  return (payer) => {
    const allowance = allowances.get(payer) ?? new Allowance(burst, perSecond);
    allowances.set(payer, allowance);
    const { time } = 'server' in payer ? payer.server : payer;
    return allowance.take(time.now());
  };
}
