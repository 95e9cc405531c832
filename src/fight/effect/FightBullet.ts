import { Color, Component, register, Sprite } from '../../../engine';
import { SkillPlayType, SkillScriptPlayType } from '../../dataEnum/FightSkillEnum';
import { EDataUtil } from '../../util/EDataUtil';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { BattleEffect } from '../enums';
import { isMonster } from '../kinds';
import { skillLib } from '../skill/skillLib';
import type { BreakRef, SkillRow, Unit } from '../types';
import { FightAnimEffect } from './FightAnimEffect';
import { FRAMES } from './frames';

/** Pixels per frame; also the distance at which it hits. */
const SPEED = 30;
const GROWTH = 0.05;
const DEGREES = 180 / Math.PI;

/** A shot flying to its first target. */
export class FightBullet extends Component implements BreakRef {
  static override readonly updateOrder: number = 3;
  protected readonly sprite = this.node.getComponent(Sprite);
  _shooter: Unit | null = null;
  /** `life` of the shooter and the targets when the shot was fired. */
  _shooterLife = 0;
  _targetLives: number[] = [];
  _allTargetRoles: Unit[] = [];
  _skillData: SkillRow | null = null;
  /** Whether it is only displayed next to the shooter, at the distance below. */
  _asShow = true;
  _relativeX = Number.NaN;
  _relativeY = Number.NaN;

  getPoolType(): PoolType {
    return PoolType.TYPE_BULLET;
  }

  setShooter(unit: Unit): void {
    this._shooter = unit;
    this._shooterLife = unit.node.life;
  }

  /** Null if the shooter has left in the meantime, even if its node has been reused. */
  getShooter(): Unit | null {
    const shooter = this._shooter;
    return shooter?.getIsValid() && shooter.node.life === this._shooterLife ? shooter : null;
  }

  /** The shot flies to the first target; the last one decides whether it hits. */
  setShootArgs(targets: readonly Unit[], skill: SkillRow, bulletRes: string | null = null): void {
    this._allTargetRoles = [...targets];
    this._targetLives = targets.map(({ node }) => node.life);
    this._skillData = skill;
    this._asShow = false;
    this.node.scale = 1;
    this.showPicture(bulletRes ?? skill.bullet_res);
  }

  protected showPicture(res: string | undefined): void {
    if (res) EDataUtil.setSpriteFrame(this.sprite, assetsMgr.getModelFrameURL(res));
  }

  getSkillData(): SkillRow | null {
    return this._skillData;
  }

  setRelativePosition(x: number, y: number): void {
    this._relativeX = x;
    this._relativeY = y;
  }

  setColor(color: Color | string): void {
    this.node.color = color;
  }

  override update(dt: number): void {
    if (this._asShow) this.stayWithShooter();
    else this.fly(dt * FRAMES);
  }

  private stayWithShooter(): void {
    const place = this._shooter?.node;
    if (place) this.node.setPosition(place.x + this._relativeX, place.y + this._relativeY);
  }

  private fly(frames: number): void {
    const { node } = this;
    const shooter = this.getShooter();
    const target = this.getTarget();
    if (!shooter || !target) {
      this.explodeEffect();
      this.putSelf2Pool();
      return;
    }
    if (node.scaleX < 1) node.scale = Math.min(node.scaleX + GROWTH * frames, 1);
    if (!shooter.checkSameMapType(target)) return;
    const x = target.seenX - node.x;
    const y = target.seenY - node.y;
    const way = Math.hypot(x, y);
    const step = SPEED * frames;
    if (way <= Math.max(step, SPEED)) {
      this.noticeHit();
      return;
    }
    node.setPosition(node.x + (x * step) / way, node.y + (y * step) / way);
    node.angle = Math.atan2(y, x) * DEGREES;
  }

  /** The first target, while it is alive. */
  protected getTarget(): Unit | null {
    const [target] = this._allTargetRoles;
    return target && this.isThere(target, 0) ? target : null;
  }

  private isThere(target: Unit, index: number): boolean {
    return target.getIsValid() && target.node.life === this._targetLives[index];
  }

  /** Called on arrival. */
  noticeHit(putBack = true): void {
    const targets = this._allTargetRoles.filter((target, i) => this.isThere(target, i));
    const last = targets.at(-1);
    if (last && !assetsMgr.checkHited(this.getShooter(), last)) {
      assetsMgr.showLabel(last, '$', null);
    } else if (last) this.hit(targets, last);
    if (putBack) this.putSelf2Pool();
  }

  private hit(targets: readonly Unit[], last: Unit): void {
    const { HIT } = SkillScriptPlayType;
    const shooter = this.getShooter();
    const skill = this._skillData;
    if (!shooter || !skill) return;
    shooter.doSkill(SkillPlayType.HIT, HIT);
    skillLib.doSkillScript(skill, { caster: shooter, targets, moment: HIT });
    for (const target of targets) if (isMonster(target)) target.noticeHit(this);
    if (isMonster(last)) shooter.addBeHurtCount(last);
  }

  /**
   * Shows that the shot is lost, behind the plants. Without an effect of its own, the impact effect
   * of the skill is used.
   */
  explodeEffect(effect: string = BattleEffect.SHOT_LOST): void {
    const layer = assetsMgr.getMapNode()?.bulletNode;
    const skill = this._skillData;
    const impact = skill?.as_script_res ? null : assetsMgr.getFightTypeRes(skill?.res);
    const res = effect || impact;
    if (!layer || !res) return;
    const { x, y } = this.node;
    const shown = assetsMgr.playAnimationOnce({ x, y }, res, FightAnimEffect, layer);
    shown.setArgs(skill ?? res);
    shown.node.setPosition(x, y);
  }

  /** If a target leaves, the shot continues to the next one. */
  breakDoing(unit: Unit): void {
    if (unit !== this._allTargetRoles[0]) return;
    this._allTargetRoles.shift();
    this._targetLives.shift();
    if (this._allTargetRoles.length === 0) this.putSelf2Pool();
  }

  putSelf2Pool(): void {
    prefabPool.put(FightBullet, this);
  }

  unuse(): void {
    this._shooter = this._skillData = null;
    this._allTargetRoles = [];
    this._targetLives = [];
    this._shooterLife = 0;
    this._asShow = true;
    this._relativeX = this._relativeY = Number.NaN;
    const { node } = this;
    node.scale = 1;
    node.opacity = 255;
    node.angle = 0;
    node.color = Color.WHITE;
  }
}

register({ FightBullet });
