import { Component, frameHooks } from '../../../engine';

/** Notes how long the scripts of each frame take, drawing calls included. */
export class Stopwatch extends Component {
  static override readonly updateOrder = -1000;
  times: number[] = [];
  private begun = 0;

  override onLoad(): void {
    const { draw } = frameHooks;
    frameHooks.draw = () => {
      draw();
      this.times.push(performance.now() - this.begun);
    };
  }

  override update(): void {
    this.begun = performance.now();
  }
}
