import {
  Component,
  EngineEvent,
  engineEvents,
  type Node,
  NodeEvent,
  register,
} from '../../../../engine';

const GAP = 4;

/** Icons that are too many for their column get smaller. The column hangs from its upper edge. */
export class FitColumn extends Component {
  static override readonly stored = ['ends'] as const;

  /** From the highest to the lowest: the column ends at the first one that reaches into its way. */
  ends: readonly Node[] = [];

  override onLoad(): void {
    this.node.on(NodeEvent.SIZE_CHANGED, this.fit, this);
    // What it hangs above finds its place first.
    engineEvents.on(EngineEvent.RESIZED, () => this.scheduleOnce(this.fit), this);
  }

  private readonly fit = (): void => {
    const { node, ends } = this;
    const isInTheWay = ({ x, width, scale }: Node) =>
      Math.abs(x - node.x) < (width * scale + node.width) / 2;
    const end = ends.find(isInTheWay);
    if (!end) return;
    const room = node.y - (end.y + (end.height * end.scale) / 2) - GAP;
    node.scale = Math.min(1, room / Math.max(node.height, 1));
  };
}

register({ FitColumn });
