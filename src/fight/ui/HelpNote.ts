import { Component, register, stopTweens, tween } from '../../../engine';
import { playFightSound } from '../playFightSound';

/** Seconds for which it can be read. */
const STAY = 1.7;

/** Explains where a plant comes from that the player hasn't called. */
export class HelpNote extends Component {
  hide(): void {
    stopTweens(this.node);
    this.node.setScale(0);
  }

  show(): void {
    this.hide();
    tween(this.node)
      .to(0.16, { scale: 1.12 }, 'sineOut')
      .to(0.1, { scale: 1 })
      .wait(STAY)
      .to(0.16, { scale: 0 }, 'sineIn')
      .start();
    playFightSound('luck');
  }
}

register({ HelpNote });
