import { Component, Label, register, stopTweens, tween } from '../../../engine';

/** Where a name starts, and where it stops next to the swords. */
const [AWAY, BESIDE] = [620, 52];
/** Seconds until the names move, and seconds to read them. */
const [LATER, READ] = [0.3, 1];
const FADE = 0.15;

/** Shows both names running towards each other at the start of a battle. */
export class Meeting extends Component {
  private readonly own = this.bind('own', Label);
  private readonly other = this.bind('other', Label);
  private readonly swords = this.bind('swords');

  /** Returns its duration in seconds. */
  play(own: string, other: string): number {
    this.stop();
    this.node.active = true;
    this.own.text = own;
    this.other.text = other;
    for (const [{ node }, side] of [
      [this.own, -1],
      [this.other, 1],
    ] as const) {
      node.x = side * AWAY;
      tween(node)
        .wait(LATER)
        .to(0.22, { x: side * BESIDE }, 'sineIn')
        .start();
    }
    const { swords } = this;
    swords.scale = 0;
    tween(swords)
      .wait(LATER + 0.2)
      .to(0.12, { scale: 1.5 }, 'sineOut')
      .to(0.1, { scale: 1 })
      .start();
    const seconds = LATER + 0.42 + READ;
    tween(this.node)
      .wait(seconds)
      .to(FADE, { opacity: 0 })
      .call(() => {
        this.node.active = false;
      })
      .start();
    return seconds + FADE;
  }

  stop(): void {
    for (const node of [this.node, this.own.node, this.other.node, this.swords]) stopTweens(node);
    this.node.active = false;
    this.node.opacity = 255;
  }
}

register({ Meeting });
