import { Component, clock, Node, register, Sprite, type TouchEvent, type Vec2 } from '../../engine';
import { resLoader } from '../core/resLoader';
import { protoLib } from '../proto/ProtoLib';
import { keepTurning } from './endless';
import { UILayer } from './UILayer';
import { uiManager } from './uiManager';

/** Most answers come sooner, and nobody has to be told that they will. */
const PATIENCE_MS = 250;
const SIZE = 72;
const TURN_SECONDS = 1.5;

/**
 * Where a tap has ordered something or opens a view, a blossom turns until the answer or the view is here:
 * on a slow line nothing else would tell that the tap was heard. Sits on the node that holds all views.
 */
export class AwaitedAnswer extends Component {
  private readonly mark = new Node('awaited');
  private tap: { readonly place: Vec2; readonly orders: number; readonly views: number } | null =
    null;
  private orderedAt: number | null = null;

  override onLoad(): void {
    const { mark, node } = this;
    node.onTouch('end', this.hear, this, { capture: true });
    Object.assign(mark, { active: false, z: UILayer.Message });
    node.addChild(mark);
    const sprite = mark.addComponent(Sprite);
    sprite.sizeMode = 'custom';
    mark.setSize(SIZE, SIZE);
    resLoader.loadRes('ui/images/wait', 'frame', (_error, frame) => {
      sprite.frame = frame;
    });
    keepTurning(mark, TURN_SECONDS);
  }

  override update(): void {
    const { mark, tap } = this;
    this.tap = null;
    if (tap && (protoLib.orderCount > tap.orders || uiManager.awaited > tap.views)) {
      this.orderedAt = clock.now;
      mark.position = tap.place;
    }
    if (this.orderedAt === null) return;
    if (!protoLib.awaitsAnswer && uiManager.awaited === 0) this.orderedAt = null;
    mark.active = this.orderedAt !== null && clock.now - this.orderedAt >= PATIENCE_MS;
  }

  /** Before the button does. */
  private hear({ touch }: TouchEvent): void {
    this.tap = {
      place: this.node.fromWorld(touch.location),
      orders: protoLib.orderCount,
      views: uiManager.awaited,
    };
  }
}

register({ AwaitedAnswer });
