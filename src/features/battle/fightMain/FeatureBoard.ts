import { Alignment, Component, type Node, register } from '../../../../engine';
import { Config } from '../../../Config';

const EDGE = 14;
/** The width of the menu button at the left, in mini-games. */
const MENU = 98;
const WIDEST = 860;
const PADDING = 8;

const isSeen = ({ active }: Node) => active;

/** The features that aren't ways into battle, in two rows with columns of equal width. */
export class FeatureBoard extends Component {
  private readonly line = this.bind('line');
  private readonly icons = [this.bind('leftItemsNode'), this.bind('rightItemsNode')];
  private readonly offers = this.bind('leftTopItems');

  override update(): void {
    const { node, icons, offers } = this;
    const left = Config.IsXYX ? MENU : EDGE;
    const room = (node.parent?.width ?? 0) - left - EDGE;
    node.width = Math.min(room, WIDEST);
    node.x = (left - EDGE) / 2;
    this.line.width = node.width - 48;
    this.lay(node.child('FightTopNode')?.children.filter(isSeen) ?? []);
    // Offers share one place.
    const last = offers.children.some(isSeen) ? [offers] : [];
    this.lay([...icons.flatMap(({ children }) => children.filter(isSeen)), ...last]);
  }

  private lay(cells: readonly Node[]): void {
    const width = (this.node.width - 2 * PADDING) / cells.length;
    for (const [i, cell] of cells.entries()) {
      cell.x = (i + 0.5 - cells.length / 2) * width;
      if (cell.width === width) continue;
      cell.width = width;
      for (const alignment of cell.getComponentsInChildren(Alignment)) alignment.alignNow();
    }
  }
}

register({ FeatureBoard });
