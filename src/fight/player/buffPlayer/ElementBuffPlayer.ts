import { type Node, Vec2 } from '../../../../engine';
import type { BuffEnum } from '../../../dataEnum/FightSkillEnum';
import type { BuffArguments } from '../../../dataEnum/scriptArguments';
import { AttrVO, AttrVOCodeType } from '../../../proto/ProtoVO';
import type { Point } from '../../../util/layout/place';
import { PoolType } from '../../../util/PoolType';
import { prefabPool } from '../../../util/PrefabPool';
import { assetsMgr } from '../../AssetMgr';
import { ElementBullet } from '../../effect/ElementBullet';
import { takePart } from '../../effect/takePart';
import { skillLib } from '../../skill/skillLib';
import type { Amount, Code, Monster, Path } from '../../types';
import { BaseBuffPlayer } from './BaseBuffPlayer';

const ROUNDING = 1e-6;

/** Makes bullets circle its unit and damage the monsters they touch. */
export class ElementBuffPlayer extends BaseBuffPlayer {
  /** In order along the circle. */
  readonly _elementBullets: ElementBullet[] = [];
  /**
   * The damage: a share of one of the caster's values, which may itself be a share of the monster's
   * health.
   */
  _hurtArgs: readonly [code: Code, share: number] | null = null;
  _subCreatMS = Number.NaN;
  /** The attribute of the caster that holds the duration of one round. */
  _runCircleMSKey: Code | null = null;
  /** Radius within which a bullet hits. */
  _bulletCircle = 0;
  /** Ms before a bullet may hit the same monster again. */
  _bulletHurtMS = 0;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_ELEMENT_BUFF;
  }

  getCircleMS(): number {
    return this._runCircleMSKey === null ? 0 : this.getAttrSubVal(this._runCircleMSKey);
  }

  /** Ms between two checks for monsters. */
  getHurtInterval(): number {
    return this.getInterval();
  }

  /**
   * Places one bullet per level of the plant evenly on the circle, so there are more after a merge.
   * Without a pause, each bullet hits a monster only once.
   */
  override _runBuffElement([
    period,
    damage,
    orbit,
    ,
    reach,
    pause = Number.POSITIVE_INFINITY,
  ]: BuffArguments[BuffEnum.BUFF_ELEMENT]): void {
    const count = this._player?.getLev() ?? 0;
    if (count <= 0 || orbit <= 0) return;
    this._runCircleMSKey = period;
    this._hurtArgs = damage;
    this._bulletCircle = reach;
    this._bulletHurtMS = pause;
    if (Number.isNaN(this._subCreatMS)) this._subCreatMS = assetsMgr.fightMS;
    const bullets = this._elementBullets;
    const radius = this.radiusFrom(orbit);
    for (const bullet of bullets) bullet.setRadius(radius);
    if (bullets.length >= count) return;
    const step = 360 / count;
    for (const [i, bullet] of bullets.entries()) bullet.setStartAngle(i * step);
    const layer = assetsMgr.getMapNode()?.bulletNode;
    while (bullets.length < count) {
      const slot = bullets.length;
      const bullet = takePart(PoolType.TYPE_ELEMENT_BULLET, ElementBullet, layer);
      if (!bullet) return;
      bullets.push(bullet);
      bullet.setCircleArgs(this._subCreatMS, slot, slot * step, radius, this);
    }
  }

  /** Makes the circle large enough to reach the nearest path from any cell. */
  private radiusFrom(least: number): number {
    const unit = this._player;
    if (!unit) return least;
    const at = unit.getOriginalPos();
    const ways = assetsMgr.getPaths(unit.getMapType()).map((path) => path.distanceTo(at));
    return Math.max(least, Math.min(...ways));
  }

  /** Whether a bullet at this position has hit anything. */
  walkTestHit(x: number, y: number, bullet: Node): boolean {
    const side = this._player?.getMapType();
    if (side === undefined || !this._hurtArgs) return false;
    let hit = false;
    for (const path of assetsMgr.getPaths(side)) hit = this.hitPath(path, x, y, bullet.id) || hit;
    return hit;
  }

  private hitPath(path: Path, x: number, y: number, key: number): boolean {
    const points = path.getPath();
    let hit = false;
    for (let i = 1; i < points.length; i++) {
      const from = points[i - 1] as Point;
      const to = points[i] as Point;
      if (!crossPoints(from, to, x, y, this._bulletCircle)) continue;
      const last = path.getPosGridIndex(exit);
      for (let cell = path.getPosGridIndex(entry); cell <= last; cell++) {
        hit = this.hitGridMonster(path, cell, key, assetsMgr.fightMS) || hit;
      }
    }
    return hit;
  }

  hitGridMonster(path: Path, cell: number, key: number, now: number): boolean {
    let hit = false;
    // A hit may remove monsters from the cell.
    for (const monster of [...(path.getGridByIndex(cell)?.getMonsters() ?? [])]) {
      const last = monster.elementHurtRecord[key] ?? Number.NEGATIVE_INFINITY;
      if (!monster.getIsValid() || now - last < this._bulletHurtMS) continue;
      monster.elementHurtRecord[key] = now;
      const skill = this._skillData;
      skillLib.addSkillHurtPlayer(monster, this._player, this.damageOf(monster), { skill });
      hit = true;
    }
    return hit;
  }

  private damageOf(monster: Monster): Amount {
    const [code, share] = this._hurtArgs ?? [AttrVOCodeType.ATK, 0];
    const value = Number(this.calcAttrFix(code, share));
    if (!AttrVO.isPermillage(code)) return value;
    return skillLib.ratioFixVal(monster.getHp(), value, AttrVOCodeType.HP_MAX);
  }

  override unuse(): void {
    for (const bullet of this._elementBullets.splice(0)) prefabPool.put(ElementBullet, bullet);
    this._bulletCircle = this._bulletHurtMS = 0;
    this._hurtArgs = this._runCircleMSKey = null;
    this._subCreatMS = Number.NaN;
    super.unuse();
  }
}

/** Where a segment enters and leaves the last circle checked. */
const entry = new Vec2();
const exit = new Vec2();

/** Whether a segment intersects a circle twice. */
function crossPoints(from: Point, to: Point, x: number, y: number, radius: number): boolean {
  const length = Math.hypot(to.x - from.x, to.y - from.y);
  if (length === 0) return false;
  const [dx, dy] = [(to.x - from.x) / length, (to.y - from.y) / length];
  const [wx, wy] = [x - from.x, y - from.y];
  const along = wx * dx + wy * dy;
  const rest = radius ** 2 - wx ** 2 - wy ** 2 + along ** 2;
  const half = Math.sqrt(rest);
  if (!(rest >= 0 && along - half > -ROUNDING && along + half < length + ROUNDING)) return false;
  entry.x = from.x + (along - half) * dx;
  entry.y = from.y + (along - half) * dy;
  exit.x = from.x + (along + half) * dx;
  exit.y = from.y + (along + half) * dy;
  return true;
}
