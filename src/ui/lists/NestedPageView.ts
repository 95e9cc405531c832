import { type Node, PageView, register, type TouchEvent } from '../../../engine';
import { DragLock } from './DragLock';

/** The direction of a drag. */
export const PageViewExtScrollDir = {
  NONE: 0,
  /** Towards the page on the left: the finger moves right. */
  LEFT: 1,
  RIGHT: 2,
} as const;

export type PageViewExtScrollDir = (typeof PageViewExtScrollDir)[keyof typeof PageViewExtScrollDir];

const { NONE, LEFT, RIGHT } = PageViewExtScrollDir;

/** A page view that shares touches properly with scroll views on its pages. */
export class NestedPageView extends PageView {
  /** The page before the last turn; -1 if there hasn't been any. */
  lastPageIdx2 = -1;
  scrollDir: PageViewExtScrollDir = NONE;
  /** If false, only code can turn the pages. */
  swipes = true;
  private readonly lock = new DragLock(this);

  /** The page nearest to the current scroll position. */
  getRealPageIdx(): number {
    const { place } = this;
    const distances = this.pages.map((_, i) => this.restPlace(i).sub(place).length());
    return distances.length > 0 ? distances.indexOf(Math.min(...distances)) : this.pageIndex;
  }

  override scrollToPage(index: number, seconds?: number): void {
    super.scrollToPage(index, seconds);
    this.lastPageIdx2 = this.getRealPageIdx();
  }

  protected override rebuildPages(): void {
    super.rebuildPages();
    this.lastPageIdx2 = this.pageIndex;
  }

  protected override touchMoved(event: TouchEvent): void {
    const { location, start } = event.touch;
    this.scrollDir = location.x > start.x ? LEFT : location.x < start.x ? RIGHT : NONE;
    super.touchMoved(event);
  }

  protected override touchEnded(event: TouchEvent): void {
    super.touchEnded(event);
    this.scrollDir = NONE;
  }

  protected override touchCancelled(event: TouchEvent): void {
    super.touchCancelled(event);
    this.scrollDir = NONE;
  }

  protected override nestedTest(event: TouchEvent, path: readonly Node[]): boolean {
    return !this.swipes || this.lock.givesWay(event, path, () => this.release(event.touch));
  }

  /** Speed alone doesn't turn a page. */
  protected override isQuickFlick(): boolean {
    return false;
  }
}

register({ NestedPageView });
