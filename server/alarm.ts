import type { Player } from './Player';

/**
 * Does something for a player at a time in seconds: `const wake = alarm(refill)`, then
 * `wake(player, end)`. Each call replaces the one before; `null` only ends it. Alarms end with the server, so
 * `enter` of the feature sets them again.
 */
export function alarm(
  run: (player: Player) => void,
): (player: Player, time: number | null) => void {
  const stops = new WeakMap<Player, () => void>();
  return (player, time) => {
    stops.get(player)?.();
    stops.delete(player);
    if (time === null) return;
    const { server } = player;
    stops.set(
      player,
      server.time.after(time * 1000 - server.time.now(), () => run(player)),
    );
  };
}
