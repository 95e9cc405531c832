import { isValid, type Sprite, type TouchEvent } from '../../../engine';
import type { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { HslSprite } from '../../ui/components/HslSprite';
import type { FightAnimEffect } from '../effect/FightAnimEffect';
import type { HitLabel } from '../effect/HitLabel';
import { RoleBody } from './RoleBody';

/** How a unit looks, and the tip that a long press opens. */
export class RoleLooks extends RoleBody {
  /** What buffs show on this unit. */
  readonly _buffEffects: FightAnimEffect[] = [];
  /** The side's merges, above the unit. */
  _composeLabel: HitLabel | null = null;
  _touchStartMS = Number.NaN;
  /** The picture that it shows now. */
  _rootURL: string | null = null;

  /** The parts that are greyed. */
  get hslComps(): readonly HslSprite[] {
    return this.node.getComponentsInChildren(HslSprite);
  }

  /** Shows all that the record says. */
  updateSpriteFrame(_flag = true): void {}

  /** Another picture than the record's; without one the record's. */
  setRootSpriteFrame(_res: string | number | null = null, _flag = true): void {}

  unsetSpriteFrame(clear = true): void {
    this._rootURL = null;
    if (clear && isValid(this.rootSprite)) this.rootSprite.frame = null;
  }

  /** Its picture has come. */
  rootSpriteLoaded(): void {}

  setVisible(visible: boolean): void {
    this.node.opacity = visible ? 255 : 0;
    this.setBuffEffectVisible(visible);
  }

  getVisible(): boolean {
    return this.node.opacity > 0;
  }

  /** The plate and the badge; without a value those of the record. */
  updateQualityBg(_quality: number | string | null = null): void {}
  updateTypeBg(_type: number | null = null): void {}
  getQualityBgSprite(): Sprite | null {
    return null;
  }
  getTypeSprite(): Sprite | null {
    return null;
  }

  initComposeLabel(): void {}
  hasComposeLabel(): boolean {
    return false;
  }
  /** Shows the merges of its side, unless a number is given. */
  updateComposeLabel(_combo: number | null = null, _withEffect = false): void {}
  unuseComposeLabel(): void {}

  /** Greys the unit for one of two reasons. */
  setLevMask(_on: boolean, _reason: ActionFlagType): void {}
  hasLevMask(): boolean {
    return false;
  }
  unuseLevMask(): void {}

  addBuffEffect(effect: FightAnimEffect): void {
    if (!this._buffEffects.includes(effect)) this._buffEffects.push(effect);
  }

  removeBuffEffect(effect: FightAnimEffect): void {
    const place = this._buffEffects.indexOf(effect);
    if (place >= 0) this._buffEffects.splice(place, 1);
  }

  setBuffEffectVisible(visible: boolean): void {
    for (const { node } of this._buffEffects) node.opacity = visible ? 255 : 0;
  }

  onTouchStartHandler(_event: TouchEvent): void {}
  /** Answers whether a tip was about to open. */
  stopShowTips(): boolean {
    return false;
  }
  showTips(): void {}
  /** The tip tells of the plant's first level. */
  useMinBid(): boolean {
    return false;
  }
}
