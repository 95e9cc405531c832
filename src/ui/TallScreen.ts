import { Alignment, Component, EngineEvent, engineEvents, register, screen } from '../../engine';
import { notch } from './notch';

/** How much taller a tall phone is than the design. */
const ROOM = 278;

/**
 * Uses the extra space that tall screens have below the notch by enlarging its node and raising it
 * from the lower edge.
 */
export class TallScreen extends Component {
  static override readonly stored = ['scale', 'bottom'] as const;

  /** Scale on a tall phone. */
  scale = 1;
  /** Lower margin on a tall phone. */
  bottom: number | null = null;
  private readonly alignment = this.getComponent(Alignment);
  private designBottom = 0;

  override onLoad(): void {
    this.designBottom = this.alignment?.bottom ?? 0;
    this.fit();
    engineEvents.on(EngineEvent.RESIZED, this.fit, this);
  }

  private fit(): void {
    const { alignment, bottom, designBottom } = this;
    const { visibleSize, designSize } = screen;
    const room = visibleSize.height - designSize.height - notch();
    const share = Math.min(1, Math.max(0, room / ROOM));
    this.node.scale = 1 + (this.scale - 1) * share;
    if (!alignment) return;
    if (bottom !== null) alignment.bottom = designBottom + (bottom - designBottom) * share;
    alignment.alignNow();
  }
}

register({ TallScreen });
