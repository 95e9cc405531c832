import type { Node } from '../../../../engine';
import { PoolType } from '../../../util/PoolType';
import type { ElementBullet } from '../../effect/ElementBullet';
import type { Amount, Code, Path } from '../../types';
import { BaseBuffPlayer } from './BaseBuffPlayer';

/** Lets bullets circle its unit, which hurt the monsters that they touch. */
export class ElementBuffPlayer extends BaseBuffPlayer {
  /** In their order on the circle. */
  readonly _elementBullets: ElementBullet[] = [];
  /** The damage: a share of one of the caster's values. */
  _hurtArgs: readonly [code: Code, share: number] | null = null;
  _subCreatMS = Number.NaN;
  /** The caster's value that is the time of a round. */
  _runCircleMSKey: Code | null = null;
  /** How far a bullet reaches. */
  _bulletCircle = 0;
  /** Before a bullet may hit the same monster again. */
  _bulletHurtMS = 0;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_ELEMENT_BUFF;
  }

  getCircleMS(): number {
    return this._runCircleMSKey === null ? 0 : this.getAttrSubVal(this._runCircleMSKey);
  }

  /** So often do the bullets look for monsters. */
  getHurtInterval(): number {
    return this._buffData?.interval1 ?? 0;
  }

  /** Whether a bullet at this place has hit anything. */
  walkTestHit(_x: number, _y: number, _bullet: Node): boolean {
    return false;
  }

  hitGridMonster(_path: Path, _cell: number, _damage: Amount, _key: number, _now: number): boolean {
    return false;
  }

  override unuse(): void {
    this._elementBullets.length = this._bulletCircle = this._bulletHurtMS = 0;
    this._hurtArgs = this._runCircleMSKey = null;
    this._subCreatMS = Number.NaN;
    super.unuse();
  }
}
