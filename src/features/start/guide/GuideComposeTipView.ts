/*
 * Loops two tweens that start together: one drags a plant onto its twin and swaps both for the
 * merged picture, the other makes that picture pop. Nothing synchronises them except that their
 * rounds last equally long.
 */
import { type Node, register, tween } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';

/** Seconds for each part of the animation. */
const [HOLD, DRAG, MERGE, REST] = [0.5, 0.8, 0.15, 1];

/** Shows in a loop how one plant is dragged onto another of its kind. Touches pass through. */
export class GuideComposeTipView extends BaseView {
  private readonly dragged = this.bind('dragged');
  private readonly twin = this.bind('twin');
  private readonly merged = this.bind('merged');

  override getAnimaionNode(): Node {
    return this.twin.parent ?? this.node;
  }

  override start(): void {
    const { dragged, twin, merged } = this;
    // Kept before the first tween moves the node, since each round must return here.
    const start = { x: dragged.x, y: dragged.y };
    const show = (isMerged: boolean) => () => {
      dragged.opacity = twin.opacity = isMerged ? 0 : 255;
      merged.opacity = isMerged ? 255 : 0;
    };
    const back = () => dragged.setPosition(start.x, start.y);
    show(false)();
    const drag = tween(dragged).wait(HOLD).to(DRAG, { position: twin.position }).call(show(true));
    tween(dragged)
      .repeat(
        drag
          .wait(2 * MERGE + REST)
          .call(back)
          .call(show(false)),
      )
      .start();
    const pop = tween(merged)
      .wait(HOLD + DRAG)
      .to(MERGE, { scale: 1.25 })
      .to(MERGE, { scale: 1 });
    // One round lasts 1.3 + 0.3 + 1 = 2.6 s, just like the drag's 0.5 + 0.8 + 1.3; with unequal
    // sums the loops would drift apart.
    tween(merged).repeat(pop.wait(REST)).start();
  }
}

register({ GuideComposeTipView });
