import {
  Component,
  clock,
  Node,
  register,
  Sprite,
  type TouchEvent,
  type Vec2,
} from '../../../engine';
import { resLoader } from '../../core/resLoader';
import { protoLib } from '../../proto/ProtoLib';
import { keepTurning } from '../endless';
import { UILayer } from '../UILayer';
import { uiManager } from '../uiManager';

/** Most answers arrive sooner, and then no indicator is needed. */
const PATIENCE_MS = 250;
const SIZE = 72;
const TURN_SECONDS = 1.5;

/**
 * Shows a spinning blossom where the player tapped, until the answer or the view has arrived: on a
 * slow connection, nothing else would show that the tap was registered. Belongs on the node that
 * holds all views.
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

  /** Runs before the button's own handler. */
  private hear({ touch }: TouchEvent): void {
    this.tap = {
      place: this.node.fromWorld(touch.location),
      orders: protoLib.orderCount,
      views: uiManager.awaited,
    };
  }
}

register({ AwaitedAnswer });
