/*
 * Rains paper scraps over the screen, each with its own random place, size, speed and delay.
 * `play` copies the template piece, and `drop` animates the copy and destroys it after its fall,
 * so nothing has to be cleaned up by the caller.
 */
import { Component, type Node, register, screen, tween } from '../../../../engine';
import { copyCell } from '../../../ui/copyCell';

const PIECES = 70;
const COLOURS = ['#ffd95a', '#ff9a86', '#6fd0ff', '#9be04f', '#c07bf2'];
const between = (from: number, to: number) => from + (to - from) * Math.random();

/** Coloured confetti that rains down after a victory. */
export class Confetti extends Component {
  private readonly paper = this.bind('paper');

  play(): void {
    for (let i = 0; i < PIECES; i++) this.drop(copyCell(this.paper), i);
  }

  private drop(piece: Node, i: number): void {
    const { width, height } = screen.visibleSize;
    const x = between(-width / 2, width / 2);
    const seconds = between(1.8, 3.2);
    const size = between(12, 22);
    // The colours take turns: piece 7 gets index 2.
    piece.color = COLOURS[i % COLOURS.length] ?? '#ffffff';
    piece.setSize(size, size * 0.6);
    // Starts 30 above the top edge and falls by the height plus 60, so it ends 30 below the
    // bottom: from 530 to -530 on a screen 1000 high.
    piece.setPosition(x, height / 2 + 30);
    const turn = tween(piece).to(0.25, { scaleY: -1 }).to(0.25, { scaleY: 1 });
    const fall = tween(piece)
      .by(seconds, { x: between(-90, 90), y: -height - 60, angle: between(-500, 500) }, 'sineIn')
      .call(() => piece.destroy());
    // The longest delay and fall add up to 4.6 seconds, after which the last piece is gone.
    tween(piece).wait(between(0, 1.4)).parallel(fall, tween(piece).repeat(turn)).start();
  }
}

register({ Confetti });
