import { Alignment, Component, EngineEvent, engineEvents, register, screen } from '../../engine';

/** So much higher than the design is a tall phone. */
const ROOM = 280;

/** Uses the room that a tall screen has: its node grows, and rises from the lower edge. */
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
    const share = Math.min(1, (visibleSize.height - designSize.height) / ROOM);
    this.node.scale = 1 + (this.scale - 1) * share;
    if (!alignment) return;
    if (bottom !== null) alignment.bottom = designBottom + (bottom - designBottom) * share;
    alignment.alignNow();
  }
}

register({ TallScreen });
