import { Color, Label, register } from '../../../engine';
import { addInt64 } from '../../util/int64';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { FightNumberFontType } from '../enums';
import { MapGrid } from '../map/MapGrid';
import { MapObjectBase } from '../map/MapObjectBase';
import type { Amount, Path, Unit } from '../types';
import { FRAMES } from './frames';

/** Drift to the right, in pixels per frame. */
const DRIFT = 0.2;
/** This many numbers in a cell can be read side by side. */
const FEW = 2;
/** Any more would just cover the path. */
const MANY = 6;

const fontOf = (crit: boolean) => (crit ? FightNumberFontType.CRIT : FightNumberFontType.NORMAL);

/** A number that either rises and returns to its pool, or stays with a unit. */
export class HitLabel extends MapObjectBase {
  static override readonly updateOrder: number = 4;

  private readonly _label = this.bind('label', Label);
  _map: Path | null = null;
  /** Pixels still to rise, and pixels per frame. */
  _move = 80;
  _moveSpeed = 3;
  _followRole: Unit | null = null;
  private followLife = 0;
  _relativeX = 0;
  _relativeY = 0;
  private hit: {
    unit: Unit;
    life: number;
    value: Amount;
    colour: string;
    crit: boolean | null;
  } | null = null;

  /** Without a font, the value is shown as is. `speed` is in pixels per frame. */
  showVal(
    value: Amount,
    font: FightNumberFontType | null = FightNumberFontType.NORMAL,
    speed = 0,
  ): void {
    this.setString(font === null ? String(value) : assetsMgr.getFightNumber(value, font));
    if (speed) this._moveSpeed = speed;
  }

  /** Shows a hit on a unit. If `crit` is null, the value is shown as is. */
  showHit(unit: Unit, value: Amount, crit: boolean | null, colour: string): void {
    this.hit = { unit, life: unit.node.life, value, colour, crit };
    this.showVal(value, crit === null ? null : fontOf(crit));
    this.setColor(colour);
    if (crit) this.node.z = 1;
  }

  /**
   * Adds to the unit's number of this colour if it is still rising; returns false if this isn't
   * that number.
   */
  addHit(unit: Unit, value: Amount, crit: boolean | null, colour: string): boolean {
    const { hit } = this;
    if (hit?.unit !== unit || hit.life !== unit.node.life || hit.colour !== colour) return false;
    // A miss and a number can't be added; several misses are shown as one.
    if (hit.crit === null || crit === null) return hit.crit === crit;
    // Once critical, it stays critical.
    this.showHit(unit, addInt64(String(hit.value), value), crit || hit.crit, colour);
    return true;
  }

  /** Limits how far it rises, in the same time. */
  setRise(pixels: number): void {
    this._moveSpeed *= pixels / this._move;
    this._move = pixels;
  }

  setString(text: string): void {
    this._label.text = text;
  }

  setColor(color: Color | string): void {
    this._label.node.color = color;
  }

  /**
   * The more numbers rise next to it, the smaller and fainter it gets, until it is invisible and no
   * longer covers what is below. If it `matters`, it always stays readable.
   */
  setBeside(others: number, matters = false): void {
    const crowd = Math.min(Math.max(0, others - FEW) / FEW, 1);
    this.node.setScale(1 - 0.4 * crowd);
    if (matters) this.node.opacity = 255 - 75 * crowd;
    else this.node.opacity = others < MANY ? 255 - 175 * crowd : 0;
  }

  setFollowRole(unit: Unit, relativeY = -4, relativeX = 0): void {
    this._followRole = unit;
    this.followLife = unit.node.life;
    this._relativeX = relativeX;
    this._relativeY = relativeY;
  }

  override update(dt: number): void {
    const { node, _followRole: unit } = this;
    if (unit) this.follow(unit);
    else if (this._move <= 0) prefabPool.put(HitLabel, this);
    else {
      const frames = dt * FRAMES;
      const step = Math.min(this._moveSpeed * frames, this._move);
      this._move -= step;
      node.setPosition(node.x + DRIFT * frames, node.y + step);
    }
  }

  /** If the unit has left, the number stays where it is until its owner removes it. */
  private follow({ node }: Unit): void {
    if (node.life !== this.followLife) return;
    this.node.setPosition(node.x + this._relativeX, node.y + this._relativeY);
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
    this._followRole = this.hit = null;
    this._relativeX = this._relativeY = 0;
    this.node.z = 0;
    this.node.setScale(1);
    this.node.opacity = 255;
    this.setColor(Color.WHITE);
  }
}

register({ HitLabel });
