/*
 * Lists rewards as cells with a picture and a signed amount, and gives the screen positions from
 * which copies of the pictures can fly. The positions come from the cells that the last show left
 * active, so show has to run first.
 */
import { Component, Layout, type Node, register, Sprite, type Vec2 } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';
import { type Amount, signed } from './EndRole';

/** How many pictures fly for each reward. */
const COPIES = 6;

/** What a video would earn, on its button. */
export class VideoOffer extends Component {
  private readonly content = this.bind('content');
  private readonly cells: Node[] = [];

  show(rewards: readonly Amount[]): void {
    for (const [i, { code, value }] of rewards.entries()) {
      const cell = this.cells[i] ?? makeReward(this.content);
      this.cells[i] = cell;
      cell.active = true;
      EDataUtil.setItemSpriteFrame(cell.child('icon')?.getComponent(Sprite), code);
      UIUtil.setText(cell.child('Label'), signed(value));
    }
    // Cells are hidden, not destroyed. With 3 cells from before and 1 reward now, the last two go,
    // which also keeps them out of places.
    for (const cell of this.cells.slice(rewards.length)) cell.active = false;
  }

  /** The positions of its pictures on the screen. */
  get places(): Vec2[] {
    const icons = this.cells.flatMap((cell) => (cell.active && cell.child('icon')) || []);
    // Each position is repeated COPIES times: 2 visible rewards give 12 starts.
    return icons.flatMap((icon) => Array.from({ length: COPIES }, () => icon.toWorld()));
  }
}

const makeReward = (parent: Node) =>
  makeCell(Layout, 'ui/prefabs/result/ADResultItem', parent).node;

register({ VideoOffer });
