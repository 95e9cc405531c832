import { stopTweens, tween } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';

/** Seconds in which it grows dark over the battle: so the player sees what has ended it. */
const DUSK = 0.8;

/** The end of a battle. */
export abstract class ResultView extends BaseView {
  private readonly dim = this.bind('dim');
  /** All that comes when it's dark. */
  private readonly stage = this.bind('stage');
  private readonly darkness = this.dim.opacity;

  /** The movements with which the result comes. */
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
