import { stopTweens, tween } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';

/** Seconds for the battle to darken, so that the player sees what ended it. */
const DUSK = 0.8;

/** The end of a battle. */
export abstract class ResultView extends BaseView {
  private readonly dim = this.bind('dim');
  /** Everything that appears after the darkening. */
  private readonly stage = this.bind('stage');
  private readonly darkness = this.dim.opacity;

  /** Plays the result's entrance. */
  protected abstract enter(): void;

  override onOpen(_previous: number, _args: unknown): void {
    const { dim, stage } = this;
    stopTweens(dim);
    stage.active = false;
    dim.opacity = 0;
    tween(dim)
      .to(DUSK, { opacity: this.darkness }, 'sineIn')
      .call(() => {
        stage.active = true;
        this.enter();
      })
      .start();
  }
}
