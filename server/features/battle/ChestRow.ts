import { ChestState } from '../../../src/dataEnum/ChestEnum';
import type { Item, SC16400 } from '../../../src/proto/ProtoMessages';

type Slot = Item<SC16400, 'chest_list'>;

interface Chest {
  readonly kind: number;
  status: 'locked' | 'queued' | 'unlocking' | 'ready';
  /** When it opens, in seconds; set when it starts unlocking. */
  end: number;
  /** How many videos were watched for it. */
  videos: number;
  /** Seconds to unlock, if different from its kind. */
  readonly lasts?: number | undefined;
}

const SLOTS = 4;
const MINUTE = 60;
/** How long each kind takes. */
const durations = [0, 30, 180, 480, 720].map((minutes) => minutes * MINUTE);

const durationOf = ({ kind, lasts }: Chest) => lasts ?? durations[kind] ?? 0;

/** A player's battle chests: one unlocks at a time, and one more may be queued behind it. */
export class ChestRow {
  private readonly slots: (Chest | null)[] = Array.from({ length: SLOTS }, () => null);

  /**
   * Puts a locked chest into the first free slot. Returns its position, or 0 if there is none. It
   * takes as long as its kind, unless `lasts` is given.
   */
  add(kind: number, lasts?: number): number {
    const free = this.slots.indexOf(null);
    if (free >= 0) this.slots[free] = { kind, status: 'locked', end: 0, videos: 0, lasts };
    return free + 1;
  }

  /** Removes the chest. */
  clear(position: number): void {
    this.slots[position - 1] = null;
  }

  /**
   * Finishes chests whose time is up. The queued chest starts at that very moment, or now if the
   * one before it was removed. Returns when the next one finishes.
   */
  settle(now: number): number | null {
    for (;;) {
      const current = this.find('unlocking');
      // A clock that was once ahead must not delay anybody.
      if (current) current.end = Math.min(current.end, now + durationOf(current));
      if (current && current.end > now) return current.end;
      if (current) current.status = 'ready';
      const next = this.find('queued');
      if (!next) return null;
      this.start(next, current?.end ?? now);
    }
  }

  unlock(position: number, now: number): void {
    const chest = this.slots[position - 1];
    if (chest) this.start(chest, now);
  }

  queue(position: number): void {
    const chest = this.slots[position - 1];
    if (chest) chest.status = 'queued';
  }

  /** A video was watched. */
  shorten(position: number, seconds: number): void {
    const chest = this.slots[position - 1];
    if (!chest) return;
    chest.end -= seconds;
    chest.videos++;
  }

  /** The slots in the form used by messages. */
  get records(): Slot[] {
    return this.slots.map((chest, i) => ({
      chest_pos: i + 1,
      chest_state: chest ? this.stateOf(chest) : ChestState.EMPTY,
      chest_id: chest?.kind ?? 0,
      time: chest ? this.timeOf(chest) : 0,
      times: chest?.videos ?? 0,
    }));
  }

  private timeOf(chest: Chest): number {
    if (chest.status === 'ready') return 0;
    return chest.status === 'unlocking' ? chest.end : durationOf(chest);
  }

  private stateOf({ status }: Chest): ChestState {
    if (status === 'ready') return ChestState.READY;
    if (status === 'unlocking') return ChestState.UNLOCKING;
    if (status === 'queued') return ChestState.QUEUED;
    if (!this.find('unlocking')) return ChestState.LOCKED;
    return this.find('queued') ? ChestState.BLOCKED : ChestState.WAITING;
  }

  private start(chest: Chest, now: number): void {
    chest.status = 'unlocking';
    chest.end = now + durationOf(chest);
  }

  private find(status: Chest['status']): Chest | null | undefined {
    return this.slots.find((chest) => chest?.status === status);
  }
}
