import { finishTweens, Label, Sprite, tween } from '../../../engine';
import { EDataUtil } from '../../util/EDataUtil';
import { addInt64 } from '../../util/int64';
import { assetsMgr } from '../AssetMgr';
import type { LevRoleData } from '../roleData/LevRoleData';
import type { Amount } from '../types';
import { BaseRole } from './BaseRole';

/** A card in either deck. Adds up the damage of its plants. */
export abstract class DeckCard extends BaseRole {
  declare _data: LevRoleData | null;
  protected readonly levLabel = this.bind('levLabel', Label);
  private readonly qualityBgSprite = this.bind('qualityBgSprite', Sprite);
  private readonly type = this.bind('type', Sprite);
  /** A 64-bit integer as text. */
  _attkHurtVal = '0';

  override getData(): LevRoleData | null {
    return this._data;
  }

  override getQualityBgSprite(): Sprite {
    return this.qualityBgSprite;
  }

  override getTypeSprite(): Sprite {
    return this.type;
  }

  override getLev(fallback = 1): number {
    return this._data?.lev ?? fallback;
  }

  /** Energy for the level it has requested, until the server answers. */
  get owed(): number {
    return 0;
  }

  /** Whether this is the highest level. */
  isMax(): boolean {
    return !EDataUtil.getPlantPowerLVEData(this.getLev() + 1);
  }

  override addAttkVal(value: Amount, set = false): void {
    this._attkHurtVal = set ? String(value) : addInt64(this._attkHurtVal, value);
    if (!set) assetsMgr.addAtkVal(this, this._attkHurtVal);
  }

  override getAttkHurtVal(): string {
    return this._attkHurtVal;
  }

  override doBornAnim(): void {
    const { node } = this;
    finishTweens(node);
    tween(node).to(0.1, { scale: 0.9 }).to(0.1, { scale: 1 }).start();
  }

  override unuseSub(): void {
    this._attkHurtVal = '0';
    this.qualityBgSprite.frame = this.type.frame = null;
    this.node.setScale(1);
  }
}
