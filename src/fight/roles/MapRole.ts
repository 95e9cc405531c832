import { register } from '../../../engine';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { prefabPool } from '../../util/PrefabPool';
import type { QuadTree } from '../../util/QuadTree';
import type { MapRoleData } from '../roleData/MapRoleData';
import { BaseRole } from './BaseRole';

/** An object that a plant has called onto a path. */
export class MapRole extends BaseRole {
  static override readonly updateOrder: number = 1;

  declare _data: MapRoleData | null;
  _isDead = false;
  _quadTree: QuadTree | null = null;

  override getData(): MapRoleData | null {
    return this._data;
  }

  /** Its skills wait until it has landed. */
  override setData(data: MapRoleData, clearStop = false): void {
    super.setData(data, clearStop);
    this.onActionFlag(ActionFlagType.STOP_SKILL);
    this._isDead = false;
  }

  override getIsValid(alive = true): boolean {
    return this._data !== null && !(alive && this._isDead);
  }

  /** It leaves at the end of its turn. */
  setDead(dead: boolean): void {
    this._isDead = dead;
  }

  override update(dt: number): void {
    if (!this._isDead) this.play(dt);
  }

  override getPixel(): number {
    return this._data?.pixel ?? 0;
  }

  override reflectQuadTree(node: QuadTree): void {
    this._quadTree = node;
  }

  /** The animation pool tells what it plays here. */
  setAnimInfo(): void {}
  frameUpdate(): void {}

  override putSelf2Pool(): void {
    prefabPool.put(MapRole, this);
  }

  override unuseSub(): void {
    this._quadTree = null;
  }
}

register({ MapRole });
