import { ScrollEvent, type ScrollEventType } from './scrollEvents';
import type { Place } from './scrollMotion';

const INSIDE = 0;
const AT = 1;
const BEYOND = 2;
/** Distance in units within which a position counts as being at the edge. */
const NEAR = 0.5;

const ARRIVED = [
  ScrollEvent.TO_TOP,
  ScrollEvent.TO_BOTTOM,
  ScrollEvent.TO_LEFT,
  ScrollEvent.TO_RIGHT,
] as const;
const BOUNCED = [
  ScrollEvent.BOUNCE_TOP,
  ScrollEvent.BOUNCE_BOTTOM,
  ScrollEvent.BOUNCE_LEFT,
  ScrollEvent.BOUNCE_RIGHT,
] as const;

const NONE: readonly ScrollEventType[] = [];

/** Remembers which of its four edges the content was at, so that only arrivals are reported. */
export class ScrollEdges {
  private readonly sides = [AT, INSIDE, AT, INSIDE];
  private readonly told = [true, false, true, false];

  /** Takes the current position as the starting point, without reporting an arrival. */
  settle(place: Readonly<Place>, max: Readonly<Place>): void {
    for (let i = 0; i < 4; i++) {
      this.sides[i] = sideOf(i, place, max);
      if (this.sides[i] === INSIDE) this.told[i] = false;
    }
  }

  /** Called when a drag begins, so that returning to an edge from beyond it is reported again. */
  forget(): void {
    this.told.fill(false);
  }

  /** The edges that have just been reached. */
  arrivals(
    place: Readonly<Place>,
    max: Readonly<Place>,
    horizontal: boolean,
    vertical: boolean,
  ): readonly ScrollEventType[] {
    let found: ScrollEventType[] | null = null;
    for (let i = 0; i < 4; i++) {
      if (!(i < 2 ? vertical : horizontal)) continue;
      const before = this.sides[i];
      const now = sideOf(i, place, max);
      this.sides[i] = now;
      if (now === INSIDE) this.told[i] = false;
      else if (!this.told[i] && (before === INSIDE || (before === BEYOND && now === AT))) {
        this.told[i] = true;
        found ??= [];
        found.push(ARRIVED[i] as ScrollEventType);
      }
    }
    return found ?? NONE;
  }

  /** The edges that the content is beyond. */
  bounces(place: Readonly<Place>, max: Readonly<Place>): readonly ScrollEventType[] {
    return BOUNCED.filter((_, i) => sideOf(i, place, max) === BEYOND);
  }
}

function sideOf(edge: number, place: Readonly<Place>, max: Readonly<Place>): number {
  const inside =
    edge === 0 ? place.y : edge === 1 ? max.y - place.y : edge === 2 ? place.x : max.x - place.x;
  return inside > NEAR ? INSIDE : inside >= -NEAR ? AT : BEYOND;
}
