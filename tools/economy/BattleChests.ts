import { ChestAction, ChestState } from '../../src/dataEnum/ChestEnum';
import type { Item, SC16400 } from '../../src/proto/ProtoMessages';
import type { Client } from './Client';

type Chest = Omit<Item<SC16400, 'chest_list'>, 'times'>;

/** Opens the battle chests that are ready, and unlocks the next one. */
export class BattleChests {
  private readonly slots = new Map<number, Chest>();

  constructor(private readonly client: Client) {
    client.hear(16400, ({ chest_list }) => {
      for (const chest of chest_list) this.slots.set(chest.chest_pos, chest);
    });
    client.hear(16401, (chest) => {
      if (chest.chest_pos > 0) this.slots.set(chest.chest_pos, chest);
    });
  }

  open(): void {
    for (const chest of this.inState(ChestState.READY)) this.act(ChestAction.CLAIM, chest);
  }

  /** The longest one that will be ready when the player returns, or else the shortest. */
  unlock(pauseSeconds: number): void {
    const next = (state: ChestState) => {
      const chests = this.inState(state).sort((a, b) => b.chest_id - a.chest_id);
      return chests.find(({ time }) => time <= pauseSeconds) ?? chests.at(-1);
    };
    this.act(ChestAction.UNLOCK, next(ChestState.LOCKED));
    // Only with the month card.
    this.act(ChestAction.QUEUE, next(ChestState.WAITING));
  }

  private inState(state: ChestState): Chest[] {
    return [...this.slots.values()].filter(({ chest_state }) => chest_state === state);
  }

  private act(opt: ChestAction, chest: Chest | undefined): void {
    if (chest) this.client.ask(16401, { opt, pos: chest.chest_pos, id: chest.chest_id });
  }
}
