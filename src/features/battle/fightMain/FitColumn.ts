import { Component, NodeEvent, register } from '../../../../engine';

/** Icons that are too many for their column get smaller. */
export class FitColumn extends Component {
  static override readonly stored = ['room'] as const;

  /** So high the column may be. */
  room = 0;

  override onLoad(): void {
    this.node.on(NodeEvent.SIZE_CHANGED, this.fit, this);
    this.fit();
  }

  private fit(): void {
    this.node.scale = Math.min(1, this.room / Math.max(this.node.height, 1));
  }
}

register({ FitColumn });
