import { Color, register } from '../../../engine';
import type { Point } from '../../util/layout/place';
import { MapObjectBase } from '../map/MapObjectBase';
import type { Path, SkillRow, Unit } from '../types';

/** An effect that plays on the map, at a place or with a unit. */
export class FightAnimEffect extends MapObjectBase {
  static override readonly updateOrder: number = 4;

  _map: Path | null = null;
  _skillData: SkillRow | string | null = null;
  _animName: string | null = null;
  _dirName: string | null = null;
  _followRole: Unit | null = null;
  /** It follows the place that a unit has on its cell or path, not its node. */
  _useOriginalPos = true;
  _gotoAndStopIndex = -1;

  setAnimInfo(dir: string | null, anim: string): void {
    this._dirName = dir;
    this._animName = anim;
  }

  /** What it is counted as in its cell. A skill also gives it its colour. */
  setArgs(skill: SkillRow | string): void {
    this._skillData = skill;
  }

  /** It stays with the unit until that leaves, then goes back to its pool by itself. */
  setFollowRole(unit: Unit, useOriginalPos = true): void {
    this._followRole = unit;
    this._useOriginalPos = useOriginalPos;
  }

  override setMap(path: Path | null): void {
    this._map = path;
  }

  override getMap(): Path | null {
    return this._map;
  }

  setColor(color: Color | string): void {
    this.node.color = color;
  }

  gotoAndStopFrame(_frame: number, _clip: string): void {}

  /** Called by its clip. */
  frameUpdate(_frame: number): void {}

  /** Flies to a point, where the impact's effect plays on the target. */
  flyTo(
    _to: Point,
    _ms: number,
    _impact: string | null = null,
    _target: Unit | null = null,
  ): void {}

  override unuse(): void {
    super.unuse();
    this._skillData = this._animName = this._dirName = this._followRole = null;
    this._useOriginalPos = true;
    this._gotoAndStopIndex = -1;
    this.node.color = Color.WHITE;
  }
}

register({ FightAnimEffect });
