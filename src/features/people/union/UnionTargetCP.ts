/*
 * Shows the progress of one goal as a text and a bar, with a cell for each step. `start` reads the
 * steps once and copies a cell for each; after that, events change only the value, and
 * `updateProgress` works out the bar with `fillOf`.
 */
import { Component, Label, type Node, ProgressBar, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { copyCell } from '../../../ui/copyCell';
import { gameUtil } from '../../../util/gameUtil';
import { UnionEvent, UnionTarget, type UnionTargetType } from './UnionEnum';
import { UnionModel } from './UnionModel';
import { type TargetStep, UnionTargetItemCP } from './UnionTargetItemCP';

/** How full the bar is: each step takes up an equal part. */
function fillOf(thresholds: readonly number[], value: number): number {
  // Finds the first step not yet reached, which needs ascending thresholds, as `getTargetList`
  // returns them. A value equal to a threshold has reached it.
  const step = thresholds.findIndex((threshold) => threshold > value);
  // No threshold is above the value, so the bar is full; an empty list ends here too, before the
  // division by its length.
  if (step < 0) return 1;
  const from = thresholds[step - 1] ?? 0;
  const part = (value - from) / ((thresholds[step] ?? 1) - from);
  // For thresholds 10, 30 and 50 and a value of 20, `step` is 1 and `part` is (20 - 10) / (30 -
  // 10) = 0.5, so the bar is at 1.5 / 3 = 0.5.
  return (step + part) / thresholds.length;
}

/** A weekly goal of the union, with its steps. */
export class UnionTargetCP extends Component {
  static override readonly stored: readonly string[] = ['type'];

  type: UnionTargetType = 1;
  private readonly target = this.bind('target', Label);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly cell: Node = this.bind('steps/cell');
  private _list: readonly TargetStep[] = [];

  override start(): void {
    EventMgr.on(UnionEvent.TARGET_UPDATE, this.updateProgress, this);
    // A new message about the union replaces its goals as a whole, without an event for each.
    EventMgr.on(UnionEvent.UNION_UPDATE, this.updateProgress, this);
    this._list = UnionModel.getTargetList(this.type);
    for (const step of this._list) {
      const cell = copyCell(this.cell);
      // Each step is below its part of the bar.
      cell.width = this.node.width / this._list.length;
      cell.getComponent(UnionTargetItemCP)?.updateItem(step);
    }
    // Must come after `_list` is set, since an empty list would show a full bar.
    this.updateProgress();
  }

  private updateProgress(): void {
    const value = UnionModel.getTargetValue(this.type);
    this.target.text = gameUtil.getI18nString(UnionTarget[this.type].desc, value);
    this.bar.progress = fillOf(
      this._list.map(({ target }) => target[0]?.[1] ?? 0),
      value,
    );
  }
}

register({ UnionTargetCP });
