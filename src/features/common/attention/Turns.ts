/** A part of the main screen where something may be waiting for the player. */
export interface Caller {
  /** The lowest turn calls first. */
  readonly turn: number;
  /** How many things are waiting. */
  count(): number;
  /** It may shine, move and show a red number only between `true` and `false`. */
  call(on: boolean): void;
}

interface Place {
  readonly caller: Caller;
  count: number;
  /** How much of it the player has seen and left. */
  left: number;
  /** The player is looking at it and hasn't taken anything yet. */
  isUntouched: boolean;
}

/** Milliseconds without a call after something was taken. */
const PAUSE = 700;

/** Lets one waiting thing at a time call the player. */
export class Turns {
  private places: readonly Place[] = [];
  private current: Place | undefined;
  /** Nobody calls before this moment. */
  private pauseEnd = 0;

  add(caller: Caller): void {
    this.places = [...this.places, { caller, count: 0, left: 0, isUntouched: false }];
  }

  remove(caller: Caller): void {
    this.places = this.places.filter((place) => place.caller !== caller);
    if (this.current?.caller === caller) this.current = undefined;
  }

  /** The player is looking at what waits there. */
  open(caller: Caller): void {
    const place = this.placeOf(caller);
    if (place) place.isUntouched = true;
  }

  /** If the player has left it as it was, it passes its turn until there is more. */
  close(caller: Caller): void {
    const place = this.placeOf(caller);
    if (place?.isUntouched) place.left = place.count;
    if (place) place.isUntouched = false;
  }

  /** Another player has logged in. */
  forget(): void {
    for (const place of this.places) place.left = 0;
  }

  /** Call this in each frame. */
  update(now: number): void {
    for (const place of this.places) this.recount(place, now);
    const waiting = this.places.filter(({ count, left }) => count > left);
    const first = Math.min(...waiting.map(({ caller }) => caller.turn));
    const next =
      now < this.pauseEnd ? undefined : waiting.find(({ caller }) => caller.turn === first);
    if (next === this.current) return;
    this.current?.caller.call(false);
    this.current = next;
    next?.caller.call(true);
  }

  private recount(place: Place, now: number): void {
    const count = place.caller.count();
    if (count < place.count) {
      place.isUntouched = false;
      place.left = Math.min(place.left, count);
      if (place === this.current || now < this.pauseEnd) this.pauseEnd = now + PAUSE;
    }
    place.count = count;
  }

  private placeOf(caller: Caller): Place | undefined {
    return this.places.find((place) => place.caller === caller);
  }
}
