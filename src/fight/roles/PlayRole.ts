import type { Color } from '../../../engine';
import { Label, register, Sprite } from '../../../engine';
import type { Point } from '../../util/layout/place';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { FightNumberFontType } from '../enums';
import type { PlayRoleData } from '../roleData/PlayRoleData';
import type { Monster } from '../types';
import { BaseRole } from './BaseRole';

/** Takes the colour of a plant's shot. */
interface ColorFollower {
  setColor(color: Color | string): void;
}

/** A plant on its cell. */
export class PlayRole extends BaseRole {
  static override readonly updateOrder: number = 1;

  declare _data: PlayRoleData | null;
  private readonly qualityBgSprite = this.bind('qualityBgSprite', Sprite);
  private readonly bulletSprite = this.bind('bulletSprite', Sprite);
  private readonly levLabel = this.bind('levLabel', Label);
  readonly _colorFollowers: ColorFollower[] = [];
  /** The monster that it hit last, in that life, and how often in a row. */
  _preHurtMonster: Monster | null = null;
  _preHurtMonsterUid = 0;
  _hurtMonsterCount = 0;
  _originalX = 0;
  _originalY = 0;
  _elementRes: string | null = null;
  _bulletRes: string | null = null;

  override getData(): PlayRoleData | null {
    return this._data;
  }

  override update(dt: number): void {
    this.play(dt);
  }

  refreshLev(): void {
    const level = this._data?.lev;
    this.levLabel.text = assetsMgr.getFightNumber(level, FightNumberFontType.PLANT);
  }

  updateBulletSprite(): void {
    this.bulletSprite.frame = null;
  }

  override updateSpriteFrame(flag = true): void {
    super.updateSpriteFrame(flag);
    this.updateBulletSprite();
    this.refreshLev();
  }

  override getQualityBgSprite(): Sprite {
    return this.qualityBgSprite;
  }

  override getLev(fallback = 1): number {
    return this._data?.lev ?? fallback;
  }

  override setOriginalPos({ x, y }: Point): void {
    this._originalX = x;
    this._originalY = y;
  }

  override getOriginalX(): number {
    return this._originalX;
  }

  override getOriginalY(): number {
    return this._originalY;
  }

  setColor(color: Color | string): void {
    for (const follower of this._colorFollowers) follower.setColor(color);
  }

  addColorFollowerRef(follower: ColorFollower): void {
    if (this._data && !this._colorFollowers.includes(follower)) this._colorFollowers.push(follower);
  }

  removeColorFollowerRef(follower: ColorFollower): void {
    const place = this._colorFollowers.indexOf(follower);
    if (place >= 0) this._colorFollowers.splice(place, 1);
  }

  override getUidHurtCount(uid: number): number {
    return uid === this._preHurtMonsterUid ? this._hurtMonsterCount : 0;
  }

  override getElementRes(): string | null {
    return this._elementRes;
  }

  override setElementRes(res: string | null): void {
    this._elementRes = res;
  }

  override getBulletRes(): string | null {
    return this._bulletRes;
  }

  override setBulletRes(res: string | null): void {
    this._bulletRes = res;
  }

  override putSelf2Pool(): void {
    prefabPool.put(PlayRole, this);
  }

  override unuseSub(): void {
    this._colorFollowers.length = 0;
    this._preHurtMonster = this._elementRes = this._bulletRes = null;
    this._preHurtMonsterUid = this._hurtMonsterCount = this._originalX = this._originalY = 0;
  }
}

register({ PlayRole });
