import type { Node } from '../../../engine';
import { pool } from '../../util/Pool';
import { PlayStatus } from '../enums';
import type { Player } from '../types';

/** After these, the remaining players wait until the next frame. */
const LAST: ReadonlySet<PlayStatus> = new Set([
  PlayStatus.RUN_END,
  PlayStatus.COMPOSE_BOSS_END,
  PlayStatus.BOSS_COMPOSE_MOVE_END,
]);

/** The players of a unit, in the order they run. Finished ones are returned to their pool. */
export class PlayerList<T extends Player = Player> {
  private head: T | null = null;
  private tail: T | null = null;

  constructor(private readonly node: Node) {}

  get first(): T | null {
    return this.head;
  }

  /** The first player that passes the test. */
  find(test: (player: T) => boolean): T | null {
    for (let player = this.head; player; player = player.next as T | null) {
      if (test(player)) return player;
    }
    return null;
  }

  /** Players with a priority go to the front, all others to the end. */
  add(player: T): void {
    if (player.priority > 0) {
      player.next = this.head;
      this.head = player;
      this.tail ??= player;
    } else {
      if (this.tail) this.tail.next = player;
      else this.head = player;
      this.tail = player;
    }
  }

  /** Runs all players once, stopping if the unit leaves. Returns the status of the last one. */
  run(dt: number, hear?: (status: PlayStatus) => void): PlayStatus {
    const { life } = this.node;
    let status = PlayStatus.PLAYABLE;
    for (let player = this.head; player; ) {
      status = player.update(dt);
      if (this.node.life === life) hear?.(status);
      if (this.node.life !== life) return status;
      // Read this only now, so that players just added still run in this frame.
      const next = player.next as T | null;
      if (status !== PlayStatus.PLAYABLE) this.drop(player);
      if (LAST.has(status)) return status;
      player = next;
    }
    return status;
  }

  /** Returns all players to their pool. */
  clear(): void {
    while (this.head) this.drop(this.head);
  }

  private drop(player: T): void {
    let front: T | null = null;
    if (this.head === player) this.head = player.next as T | null;
    else {
      front = this.head;
      while (front && front.next !== player) front = front.next as T | null;
      if (!front) return;
      front.next = player.next;
    }
    if (this.tail === player) this.tail = front;
    pool.put(player, player.getType());
  }
}
