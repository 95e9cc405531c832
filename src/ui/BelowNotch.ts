import { Alignment, Component, EngineEvent, engineEvents, register } from '../../engine';
import { notch } from './notch';

/** Keeps what stands at the upper edge below a notch, on a window that changes its shape, too. */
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
