import type { Component } from '../../../../engine';
import { gameUtil } from '../../../util/gameUtil';

/** The cells of a panel, created on first use, one at a time, and then kept. */
export class CellRow<Cell extends Component> {
  private readonly cells: Cell[] = [];
  /** Increased to stop filling cells from an outdated list. */
  private turn = 0;

  constructor(
    private readonly owner: Component,
    private readonly make: () => Cell,
  ) {}

  /** Shows each entry in a cell of its own, and hides the others. */
  show<Entry>(entries: readonly Entry[], fill: (cell: Cell, entry: Entry) => void): void {
    const turn = ++this.turn;
    for (const { node } of this.cells.slice(entries.length)) node.active = false;
    const step = (place: number) => {
      const entry = entries[place];
      if (turn !== this.turn || entry === undefined) return;
      const cell = this.cells[place] ?? this.make();
      this.cells[place] = cell;
      cell.node.active = true;
      fill(cell, entry);
      gameUtil.addLaterCallback(step, this.owner, place + 1);
    };
    step(0);
  }
}
