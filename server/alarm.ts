import type { Player } from './Player';
import { LOOK_MS } from './time';

/**
 * Runs something for a player at a time in seconds: `const wake = alarm(refill)`, then
 * `wake(player, end)`. Each call replaces the previous one; `null` only cancels it. Alarms end with
 * the server, so the feature's `enter` has to set them again.
 */
export function alarm(
  run: (player: Player) => void,
): (player: Player, time: number | null) => void {
  const stops = new WeakMap<Player, () => void>();

  function wait(player: Player, time: number): void {
    const { time: clock } = player.server;
    const left = () => time * 1000 - clock.now();
    const look = () => (left() > 0 ? wait(player, time) : run(player));
    stops.set(player, clock.after(Math.min(left(), LOOK_MS), look));
  }

  return (player, time) => {
    stops.get(player)?.();
    stops.delete(player);
    if (time !== null) wait(player, time);
  };
}
