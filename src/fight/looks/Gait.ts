import { Color, Component, type Frame, register, resources, Sprite } from '../../../engine';

/** Distance covered by one step, in design units. */
const STEP = 26;
/** The frames of a walk: standing, one foot, standing, the other foot. */
const ORDER = [0, 1, 0, 2] as const;
const SWAY = 6;
const HOP = 5;
const FLINCH = 0.16;
/** Under constant fire, it shows its own colours for this many seconds between hits. */
const REST = 0.2;
const HURT = Color.from('#ffb0a2');
/** Design units per second when moving sideways. */
const ASIDE_SPEED = 70;

/**
 * Makes a monster walk. Belongs on the node of its picture and tracks the movement of the parent
 * node. The pictures `<path>_1` and `<path>_2` show its steps.
 */
export class Gait extends Component {
  private readonly sprite = this.node.getComponent(Sprite);
  private readonly poses: (Frame | null)[] = [];
  private pose = 0;
  private way = 0;
  private x = Number.NaN;
  private y = 0;
  private hurt = 0;
  private hop = 0;
  /** Its current and its intended offset from its actual position. */
  readonly aside = { x: 0, y: 0 };
  readonly goal = { x: 0, y: 0 };

  /** From now on, it walks with this offset from its path. */
  stepAside(x: number, y: number): void {
    this.goal.x = x;
    this.goal.y = y;
  }

  /** Makes it shrink back for a moment after a hit. */
  flinch(): void {
    if (this.hurt > 0) return;
    this.node.color = HURT;
    this.hurt = FLINCH + REST;
  }

  /** For a node returning from its pool. */
  reset(): void {
    this.x = Number.NaN;
    this.way = 0;
    this.hurt = this.hop = 0;
    this.aside.x = this.aside.y = this.goal.x = this.goal.y = 0;
    this.node.color = Color.WHITE;
    this.node.setScale(1);
    this.node.angle = 0;
    this.node.setPosition(0, 0);
  }

  override lateUpdate(dt: number): void {
    const { node } = this;
    const { x, y } = node.parent ?? node;
    const dx = x - this.x;
    const moved = Math.abs(dx) + Math.abs(y - this.y);
    this.x = x;
    this.y = y;
    if (this.hurt > 0) this.recover(dt);
    // A large distance means a new position, for example after being reused: nothing to walk.
    if (moved > 0 && moved < STEP * 2) this.walk(dx, moved);
    const { aside, goal } = this;
    aside.x = approach(aside.x, goal.x, ASIDE_SPEED * dt);
    aside.y = approach(aside.y, goal.y, ASIDE_SPEED * dt);
    node.setPosition(aside.x, aside.y + this.hop);
  }

  private walk(dx: number, moved: number): void {
    const { node } = this;
    // The pictures face left.
    if (Math.abs(dx) > 0.1) node.scaleX = dx > 0 ? -1 : 1;
    this.way = (this.way + moved / STEP) % ORDER.length;
    const swing = Math.sin((this.way * Math.PI) / 2);
    node.angle = SWAY * swing;
    this.hop = HOP * Math.abs(swing);
    this.show(ORDER[Math.floor(this.way + 0.5) % ORDER.length] ?? 0);
  }

  private show(pose: number): void {
    const { sprite, poses } = this;
    const frame = sprite?.frame;
    if (!sprite || !frame) return;
    if (frame !== poses[this.pose]) {
      // The picture was changed from outside.
      poses[0] = frame;
      for (const step of [1, 2]) poses[step] = resources.cached(`${frame.path}_${step}`, 'frame');
      this.pose = 0;
    }
    const next = poses[pose];
    if (pose === this.pose || !next) return;
    this.pose = pose;
    sprite.frame = next;
  }

  private recover(dt: number): void {
    this.hurt -= dt;
    const shrunk = Math.max(0, this.hurt - REST) / FLINCH;
    if (shrunk === 0) this.node.color = Color.WHITE;
    this.node.scaleY = 1 - 0.16 * shrunk;
  }
}

const approach = (from: number, to: number, step: number) =>
  from < to ? Math.min(from + step, to) : Math.max(from - step, to);

register({ Gait });
