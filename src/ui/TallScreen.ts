import { Alignment, Component, EngineEvent, engineEvents, register, screen } from '../../engine';
import { notch } from './notch';

/** So much higher than the design is a tall phone. */
const ROOM = 278;

/** Uses the room that a tall screen has below its notch: its node grows, and rises from the lower edge. */
export class TallScreen extends Component {
  static override readonly stored = ['scale', 'bottom'] as const;

  /** On a tall phone. */
  scale = 1;
  /** The lower margin there. */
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
