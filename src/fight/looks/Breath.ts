import { Component, type Frame, register, resources, Sprite } from '../../../engine';

/** Duration in seconds of a breath, of the recoil from a shot, of a blink, and of joy. */
const BREATH = 2.4;
const RECOIL = 0.2;
const BLINK = 0.13;
const JOY = 1.3;
const BACK = 9;
/** Degrees by which it leans towards its target before slowly straightening up. */
const LEAN = 10;
const [BEND, RISE] = [10, 0.6];

type Face = 'shut' | 'glad' | 'bound' | null;

/**
 * Brings a plant to life. Belongs on the node of its picture, whose lower edge stays in place. The
 * pictures `<path>_shut`, `_glad` and `_bound` are drawn over its normal face.
 */
export class Breath extends Component {
  private readonly body = this.node.getComponent(Sprite);
  private readonly face = this.bind('face', Sprite);
  /** Random, so that plants don't breathe in unison. Each blinks every second breath. */
  private time = Math.random() * BREATH * 2;
  private recoil = 0;
  private backX = 0;
  private backY = 0;
  private lean = 0;
  private leanTo = 0;
  private joy = 0;
  private shown: Face = null;
  /** The picture that the face belongs to. */
  private worn: Frame | null = null;
  /** Whether it is unable to shoot. */
  isBound = false;

  /** The recoil from a shot in this direction. */
  kick(x: number, y: number): void {
    const length = Math.hypot(x, y) || 1;
    this.backX = (-x / length) * BACK;
    this.backY = (-y / length) * BACK;
    this.recoil = RECOIL;
    this.leanTo = (-x / length) * LEAN;
  }

  /** Called when it has just been merged. */
  cheer(): void {
    this.joy = JOY;
  }

  /** For a node returning from its pool. */
  reset(): void {
    this.joy = this.recoil = this.lean = this.leanTo = 0;
    this.isBound = false;
    this.show(null);
  }

  override update(dt: number): void {
    const { node } = this;
    this.time = (this.time + dt) % (BREATH * 2);
    const breath = Math.sin((this.time / BREATH) * Math.PI * 2);
    this.recoil = Math.max(0, this.recoil - dt);
    this.joy = Math.max(0, this.joy - dt);
    const thrown = (this.recoil / RECOIL) ** 2;
    const high = 1 + 0.035 * breath - 0.14 * thrown;
    node.setScale(1 - 0.02 * breath + 0.08 * thrown, high);
    this.leanTo -= this.leanTo * RISE * dt;
    this.lean += (this.leanTo - this.lean) * Math.min(1, BEND * dt);
    node.angle = this.lean;
    const half = node.height / 2;
    const aside = this.lean * (Math.PI / 180) * half;
    node.setPosition(this.backX * thrown - aside, this.backY * thrown - (1 - high) * half);
    if (this.isBound) this.show('bound');
    else if (this.joy > 0) this.show('glad');
    else this.show(this.time < BLINK ? 'shut' : null);
  }

  private show(face: Face): void {
    const frame = this.body?.frame ?? null;
    if (face === this.shown && frame === this.worn) return;
    this.shown = face;
    this.worn = frame;
    const path = frame?.path.replace('/evolved/', '/model/');
    this.face.frame = face && frame && resources.cached(`${path}_${face}`, 'frame');
  }
}

register({ Breath });
