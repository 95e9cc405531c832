import { register } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import type { Unit } from '../types';
import { FightBullet } from './FightBullet';
import { FRAMES } from './frames';

/** Pixels per frame by which it grows, and the rate at which it gets thicker and thinner. */
const SPEED = 80;
const THICKNESS = 0.15;
const DEGREES = 180 / Math.PI;

/** A beam that grows towards its target. */
export class LaserBullet extends FightBullet {
  _hitTarget = false;
  /** Its current length. */
  _moveDis = 0;

  override getPoolType(): PoolType {
    return PoolType.TYPE_LASER;
  }

  /** All beams look the same apart from their colour. */
  protected override showPicture(): void {}

  override update(dt: number): void {
    const frames = dt * FRAMES;
    const shooter = this.getShooter();
    const target = this.getTarget();
    if (this._hitTarget) this.fade(frames);
    else if (target && shooter?.checkSameMapType(target)) this.grow(target, frames);
    else this.putSelf2Pool();
  }

  private fade(frames: number): void {
    this.node.scaleY -= THICKNESS * frames;
    if (this.node.scaleY <= 1) this.putSelf2Pool();
  }

  private grow({ seenX, seenY }: Unit, frames: number): void {
    const { node } = this;
    const x = seenX - node.x;
    const y = seenY - node.y;
    const way = Math.hypot(x, y);
    this._moveDis += SPEED * frames;
    node.scaleX = Math.min(way, this._moveDis) / node.width;
    node.scaleY += THICKNESS * frames;
    node.angle = Math.atan2(y, x) * DEGREES;
    if (way > this._moveDis) return;
    this._hitTarget = true;
    this.noticeHit(false);
  }

  override putSelf2Pool(): void {
    prefabPool.put(LaserBullet, this);
  }

  override unuse(): void {
    super.unuse();
    this._hitTarget = false;
    this._moveDis = 0;
  }
}

register({ LaserBullet });
