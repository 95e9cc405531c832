import { type Node, PageView, register, type TouchEvent } from '../../engine';
import { DragLock } from './DragLock';

/** Where a finger drags to. */
export const PageViewExtScrollDir = {
  NONE: 0,
  /** Towards the page on the left: the finger has gone right. */
  LEFT: 1,
  RIGHT: 2,
} as const;

export type PageViewExtScrollDir = (typeof PageViewExtScrollDir)[keyof typeof PageViewExtScrollDir];

const { NONE, LEFT, RIGHT } = PageViewExtScrollDir;

/** Pages that share touches sensibly with the scroll views on them. */
export class NestedPageView extends PageView {
  /** The page from which the last turn started; -1 before there is any. */
  lastPageIdx2 = -1;
  scrollDir: PageViewExtScrollDir = NONE;
  /** Without it only code turns the pages. */
  swipes = true;
  private readonly lock = new DragLock(this);

  /** The page nearest to where the content is now. */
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

  /** Speed alone turns no page. */
  protected override isQuickFlick(): boolean {
    return false;
  }
}

register({ NestedPageView });
