import { Color, Label, register } from '../../../engine';
import { assetsMgr } from '../AssetMgr';
import { FightNumberFontType } from '../enums';
import { MapGrid } from '../map/MapGrid';
import { MapObjectBase } from '../map/MapObjectBase';
import type { Amount, Path, Unit } from '../types';

/** A number that rises and goes back to its pool, or stays with a unit. */
export class HitLabel extends MapObjectBase {
  static override readonly updateOrder: number = 4;

  private readonly _label = this.bind('label', Label);
  _map: Path | null = null;
  /** Pixels that it still rises, and those of a frame. */
  _move = 80;
  _moveSpeed = 3;
  _followRole: Unit | null = null;
  _relativeX = 0;
  _relativeY = 0;

  /** Without a font the value is shown as it is written. `speed`: pixels a frame. */
  showVal(
    value: Amount,
    font: FightNumberFontType | null = FightNumberFontType.NORMAL,
    speed = 0,
  ): void {
    this.setString(font === null ? String(value) : assetsMgr.getFightNumber(value, font));
    if (speed) this._moveSpeed = speed;
  }

  setString(text: string): void {
    this._label.text = text;
  }

  setColor(color: Color | string): void {
    this._label.node.color = color;
  }

  setFollowRole(unit: Unit, relativeY = -4, relativeX = 0): void {
    this._followRole = unit;
    this._relativeX = relativeX;
    this._relativeY = relativeY;
  }

  override setMap(path: Path | null): void {
    this._map = path;
  }

  override getMap(): Path | null {
    return this._map;
  }

  override getMapGridAssetType(): number | null {
    return this._followRole ? null : MapGrid.MAP_GRID_HIT_LABEL_KEY;
  }

  override unuse(): void {
    super.unuse();
    this._move = 80;
    this._moveSpeed = 3;
    this._followRole = null;
    this._relativeX = this._relativeY = 0;
    this.setColor(Color.WHITE);
  }
}

register({ HitLabel });
