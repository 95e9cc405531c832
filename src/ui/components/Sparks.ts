/*
 * Sends copies of a template flying outwards in a ring, then fades them out. Each copy destroys
 * itself at the end, so bursts can overlap.
 */
import { Component, register, tween } from '../../../engine';
import { copyCell } from '../copyCell';

/** In seconds. */
const [FLIGHT, FADE] = [0.45, 0.25];

/** Stars that burst from their node when something has just been achieved. */
export class Sparks extends Component {
  private readonly spark = this.bind('spark');

  play(count = 10, reach = 120): void {
    const turn = Math.random() * Math.PI;
    for (let i = 0; i < count; i++) {
      const star = copyCell(this.spark);
      // Ten stars are 36 degrees apart from a random start, each flying 70 to 100 percent of the
      // reach.
      const angle = turn + (2 * Math.PI * i) / count;
      const way = reach * (0.7 + 0.3 * Math.random());
      const end = { x: way * Math.cos(angle), y: way * Math.sin(angle), angle: 120, scale: 1 };
      star.scale = 0.4;
      tween(star)
        .to(FLIGHT, end, 'cubicOut')
        .to(FADE, { scale: 0, opacity: 0 }, 'sineIn')
        .call(() => star.destroy())
        .start();
    }
  }
}

register({ Sparks });
