import type { Node } from '../../../engine';
import { pool } from '../../util/Pool';
import { PlayStatus } from '../enums';
import type { Player } from '../types';

/** The players of a unit in the order in which they run. It gives back those that are finished. */
export class PlayerList {
  private head: Player | null = null;
  private tail: Player | null = null;

  constructor(private readonly node: Node) {}

  get first(): Player | null {
    return this.head;
  }

  /** With a priority at the head, else at the tail. */
  add(player: Player): void {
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

  /** Runs all players once; stops when the unit has left. Answers what the last one said. */
  run(dt: number, hear: (status: PlayStatus) => void): PlayStatus {
    const { life } = this.node;
    let status = PlayStatus.PLAYABLE;
    for (let player = this.head; player; ) {
      status = player.update(dt);
      if (this.node.life === life) hear(status);
      if (this.node.life !== life) return status;
      // Read now: what has just been appended runs in the same frame.
      const { next }: Player = player;
      if (status !== PlayStatus.PLAYABLE) this.drop(player);
      player = next;
    }
    return status;
  }

  /** Gives all players back but those to be kept. */
  clear(keep?: (player: Player) => boolean): void {
    for (let player = this.head; player; ) {
      const { next }: Player = player;
      if (!keep?.(player)) this.drop(player);
      player = next;
    }
  }

  private drop(player: Player): void {
    let front: Player | null = null;
    if (this.head === player) this.head = player.next;
    else {
      front = this.head;
      while (front && front.next !== player) front = front.next;
      if (!front) return;
      front.next = player.next;
    }
    if (this.tail === player) this.tail = front;
    pool.put(player, player.getType());
  }
}
