import { ClipPlayer, Color, type Node, register, tween } from '../../../engine';
import { animationPool } from '../../util/AnimationPool';
import { EDataUtil } from '../../util/EDataUtil';
import type { Point } from '../../util/layout/place';
import { assetsMgr } from '../AssetMgr';
import { MapObjectBase } from '../map/MapObjectBase';
import type { Path, SkillRow, Unit } from '../types';

/** An effect that plays on the map, either at a fixed position or attached to a unit. */
export class FightAnimEffect extends MapObjectBase {
  static override readonly updateOrder: number = 4;

  _map: Path | null = null;
  _skillData: SkillRow | string | null = null;
  _animName: string | null = null;
  _dirName: string | null = null;
  /** Offset from its unit, from the effect's row. */
  private offsetX = 0;
  private offsetY = 0;
  _followRole: Unit | null = null;
  private followLife = 0;
  /** Whether it follows the unit's position on its cell or path rather than that of its node. */
  _useOriginalPos = true;
  _gotoAndStopIndex = -1;
  /** Called once it has been returned to its pool, whether it has played or not. */
  whenOver: (() => void) | null = null;

  setAnimInfo(dir: string | null, anim: string): void {
    this._dirName = dir;
    this._animName = anim;
    const offset = EDataUtil.getEData('EffectEData', 'EffectEData', anim)?.offset;
    this.offsetX = offset?.[0] ?? 0;
    this.offsetY = offset?.[1] ?? 0;
  }

  /** Sets what it counts as in its cell. A skill also determines its colour. */
  setArgs(skill: SkillRow | string): void {
    this._skillData = skill;
    const colour = typeof skill === 'object' ? skill.colour2 : null;
    this.setColor(colour ? `#${colour}` : Color.WHITE);
  }

  /** Stays with the unit until the unit leaves, then returns to its pool by itself. */
  setFollowRole(unit: Unit, useOriginalPos = true): void {
    this._followRole = unit;
    this.followLife = unit.node.life;
    this._useOriginalPos = useOriginalPos;
  }

  override update(): void {
    const unit = this._followRole;
    if (!unit) return;
    if (unit.node.life !== this.followLife || !unit.getIsValid()) {
      // A dead unit may be revived: by then, this effect could be in use elsewhere.
      unit.removeBuffEffect(this);
      animationPool.put(this, FightAnimEffect);
      return;
    }
    if (this._map) this.setMapGridIndex(unit.getMapGridIndex());
    // In a crowd, most effects are hidden.
    if (this.node.opacity === 0) return;
    // Only the position is updated; the scale stays as it was at the start.
    const x = this._useOriginalPos ? unit.getOriginalX() : unit.node.x;
    const y = this._useOriginalPos ? unit.getOriginalY() : unit.node.y;
    const { aside } = unit;
    this.node.setPosition(x + aside.x + this.offsetX, y + aside.y + this.offsetY);
  }

  override setMap(path: Path | null): void {
    this._map = path;
  }

  override getMap(): Path | null {
    return this._map;
  }

  override getMapGridAssetType(): string | null {
    const skill = this._skillData;
    return typeof skill === 'object' ? assetsMgr.getFightTypeRes(skill?.res) : skill;
  }

  setColor(color: Color | string): void {
    this.node.color = color;
  }

  /** Plays the clip up to this frame and stops there. */
  gotoAndStopFrame(frame: number, clip: string): void {
    const player = this.node.getComponent(ClipPlayer);
    const rate = player?.state(clip)?.clip.rate;
    if (!player || !rate) return;
    this._gotoAndStopIndex = frame;
    player.play(clip, frame / rate);
  }

  /** Called by its clip. */
  frameUpdate(frame: number): void {
    if (frame === this._gotoAndStopIndex) this.node.getComponent(ClipPlayer)?.stop();
  }

  /** Flies to a point, where the impact effect then plays on the target. */
  flyTo(to: Point, ms: number, impact: string | null = null, target: Unit | null = null): void {
    const { x, y } = to;
    const layer = this.node.parent;
    const life = target?.node.life;
    const land = () => {
      animationPool.put(this, FightAnimEffect);
      if (!impact) return;
      const stands = target !== null && target.node.life === life && target.getIsValid();
      if (stands) strike(impact, target, { x, y }, layer);
      else assetsMgr.playAnimationOnce({ x, y }, impact, FightAnimEffect, layer);
    };
    tween(this.node)
      .to(ms / 1000, { x, y })
      .call(land)
      .start();
  }

  override unuse(): void {
    super.unuse();
    this.whenOver?.();
    this.whenOver = null;
    this._skillData = this._animName = this._dirName = this._followRole = null;
    this.followLife = this.offsetX = this.offsetY = 0;
    this._useOriginalPos = true;
    this._gotoAndStopIndex = -1;
    this.node.color = Color.WHITE;
  }
}

/** Each kind of impact plays only once at a time in a cell. */
function strike(effect: string, target: Unit, at: Point, layer: Node | null): void {
  const path = target.getMap();
  const cell = target.getMapGridIndex();
  if (!path?.getGridByIndex(cell)?.checkCanAdd(effect)) return;
  const impact = assetsMgr.playAnimationOnce(at, effect, FightAnimEffect, layer);
  impact.setMap(path);
  impact.setArgs(effect);
  impact.setMapGridIndex(cell);
}

register({ FightAnimEffect });
