import { callHandler, clock, type TouchEvent } from '../../../engine';
import type { CellListView } from './CellListView';

/** How a list scrolls by itself. */
export const ListMoveType = {
  None: 0,
  /** Forwards, and from the end back to the start; the entries repeat. */
  Loop: 1,
  /** Back and forth. */
  PingPang: 2,
  /** Same as `PingPang`. */
  SizeLoop: 3,
} as const;
export type ListMoveType = (typeof ListMoveType)[keyof typeof ListMoveType];

/** Moves a list step by step, except while a finger is holding it. */
export class ListMotion {
  /** The current scroll distance. */
  private place = 0;
  private held = false;
  private last: number | null = null;

  constructor(private readonly list: CellListView) {}

  begin(): void {
    const { scrollView, autoMoveType } = this.list;
    if (!scrollView || autoMoveType === ListMoveType.None) return;
    scrollView.elastic = false;
    scrollView.node.onTouch('start', this.hold, this, { capture: true });
    scrollView.node.onTouch('end', this.letGo, this, { capture: true });
    scrollView.node.onTouch('cancel', this.letGo, this, { capture: true });
  }

  reset(): void {
    this.place = 0;
  }

  step(): void {
    const { autoMoveType: type, autoMoveSpeed: speed, moveInterval, scrollView } = this.list;
    if (type === ListMoveType.None || this.held || speed === 0 || !scrollView) return;
    this.last ??= clock.now;
    if (clock.now - this.last < moveInterval) return;
    for (const handler of [...this.list.autoMoveCallbacks]) callHandler(handler);
    this.last = clock.now;
    const atEnd = this.place >= this.most || this.place < 0;
    if (atEnd && type === ListMoveType.Loop) this.place = 0;
    else {
      if (atEnd) this.list.autoMoveSpeed = -speed;
      this.place += this.list.autoMoveSpeed;
    }
    scrollView.scrollTo(this.list.horizontal ? { x: this.place } : { y: this.place });
  }

  private get most(): number {
    const { x = 0, y = 0 } = this.list.scrollView?.maxPlace ?? {};
    return Math.max(0, this.list.horizontal ? x : y);
  }

  private hold(): void {
    this.held = true;
  }

  /** Continues from where the finger left the list. */
  private letGo({ touch }: TouchEvent): void {
    if (!this.held) return;
    this.held = false;
    const { x, y } = touch.location.sub(touch.start);
    this.place += this.list.horizontal ? -x : y;
    this.place = Math.min(Math.max(0, this.place), this.most);
  }
}
