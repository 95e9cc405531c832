import {
  Component,
  type Frame,
  type HandlerRecord,
  type Node,
  register,
  type Sprite,
  tween,
  Vec2,
} from '../../../engine';
import { resLoader } from '../../core/resLoader';
import { gameUtil } from '../../util/gameUtil';
import { NodeUtil } from '../../util/NodeUtil';

/**
 * In seconds: the delay before the copies scatter, the time they scatter, and the pause before they
 * fly on.
 */
const [REST, SCATTER, PAUSE] = [0.4, 0.3, 0.3];
/** For copies with start points of their own: seconds between them, and the duration of each flight. */
const [APART, FLIGHT] = [0.06, 0.45];

/** A burst of copies of an icon that fly into it, to show a gain. They use the coordinates of its node. */
export class FlyIcons extends Component {
  static override readonly stored: readonly string[] = [
    'target',
    'url',
    'flyNum',
    'duration',
    '_from',
    'center',
    'radius',
    'flyEvent',
  ];

  /** Where the copies fly to; they look the same. */
  target: Sprite | null = null;
  /** A different picture for the copies. */
  url = '';
  /** A sprite to copy the look from instead. */
  look: Sprite | null = null;
  flyNum = 30;
  /** Shortest and longest flight, in seconds. */
  duration = new Vec2(0.4, 0.6);
  center = new Vec2();
  /** Half the side length of the square in which the copies scatter. */
  radius = 180;
  /**
   * Start points of the next flight on the screen, one copy each. If empty, all copies burst from a
   * single point.
   */
  starts: readonly Vec2[] = [];
  /** Called once, when the next copy lands. */
  flyEvent: HandlerRecord | null = null;
  protected _from: Node | null = null;
  private frame: Frame | null = null;

  /** Parent of the copies; they appear at its anchor. */
  get from(): Node | null {
    return this._from;
  }

  set from(node: Node | null) {
    if (!node) return;
    this._from = node;
    this.recalcCenter();
  }

  override onLoad(): void {
    this.from = this._from ?? this.node;
    if (!this.url) return;
    resLoader.loadRes(this.url, 'frame', (_error, frame) => {
      this.frame = frame;
    });
  }

  recalcCenter(): void {
    if (this._from) this.center = this.node.fromWorld(this._from.toWorld());
  }

  /** `callback` is called when the first copy lands. */
  fly(callback?: () => void): void {
    const { target, flyNum } = this;
    if (!target) return;
    const end = this.node.fromWorld(target.node.toWorld());
    let landed = callback;
    const land = () => {
      const { flyEvent } = this;
      this.flyEvent = null;
      flyEvent?.call();
      const first = landed;
      landed = undefined;
      first?.();
    };
    const starts = this.starts.map((start) => this.node.fromWorld(start));
    this.starts = [];
    for (const [i, start] of starts.entries()) {
      const copy = this.copy(target, 1);
      copy.position = start;
      tween(copy)
        .wait(i * APART)
        .to(FLIGHT, { position: end }, 'cubicOut')
        .call(() => this.arrive(copy, land))
        .start();
    }
    if (starts.length > 0) return;
    for (let i = 1; i <= flyNum; i++) {
      const copy = this.copy(target, i === flyNum ? 1 : gameUtil.randomFloat(0.5, 1));
      this.send(copy, end, land);
    }
  }

  private copy(target: Sprite, scale: number): Node {
    const sprite = NodeUtil.createSprite(null, this._from);
    const { node } = sprite;
    sprite.sizeMode = 'custom';
    sprite.trim = target.trim;
    sprite.frame = this.frame ?? (this.look ?? target).frame;
    node.setSize(target.node.width, target.node.height);
    node.setScale(target.node.scaleX * scale, target.node.scaleY * scale);
    node.position = this.center;
    return node;
  }

  private send(copy: Node, end: Vec2, land: () => void): void {
    const { center, radius, duration } = this;
    tween(copy)
      .wait(REST)
      .to(SCATTER, { position: gameUtil.randomVec2(center, radius) })
      .wait(PAUSE)
      .to(gameUtil.randomFloat(duration.x, duration.y), { position: end })
      .call(() => this.arrive(copy, land))
      .start();
  }

  private arrive(copy: Node, land: () => void): void {
    copy.destroy();
    land();
  }
}

register({ FlyIcons });
