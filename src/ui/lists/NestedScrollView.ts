import { type Node, register, ScrollView, type TouchEvent } from '../../../engine';
import { DragLock } from './DragLock';

/** A scroll view that shares touches properly with those inside and around it. */
export class NestedScrollView extends ScrollView {
  private readonly lock = new DragLock(this);

  protected override nestedTest(event: TouchEvent, path: readonly Node[]): boolean {
    return this.lock.givesWay(event, path, () => this.release(event.touch));
  }
}

register({ NestedScrollView });
