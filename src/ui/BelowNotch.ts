import { Alignment, Component, EngineEvent, engineEvents, register } from '../../engine';
import { notch } from './notch';

/** Keeps its node below a notch, even when the window changes shape. */
export class BelowNotch extends Component {
  private readonly alignment = this.getComponent(Alignment);
  private designTop = 0;

  override onLoad(): void {
    this.designTop = this.alignment?.top ?? 0;
    this.fit();
    engineEvents.on(EngineEvent.RESIZED, this.fit, this);
  }

  private fit(): void {
    if (this.alignment) this.alignment.top = this.designTop + notch();
  }
}

register({ BelowNotch });
