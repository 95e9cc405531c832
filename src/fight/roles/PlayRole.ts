/*
 * Draws a plant from its record and plays its reactions: appearing, recoil, muzzle flash, being
 * dragged or bound. A refresh hands the plant to the map node of its side, then updates the
 * pictures, the level's pot and light, and the touch listeners. The cell position is stored apart
 * from the node, which may be dragged away. Plants are pooled, so unuseSub has to undo what their
 * time in the fight has changed.
 */
import {
  type Color,
  finishTweens,
  Label,
  register,
  Sprite,
  stopTweens,
  type TouchEvent,
  tween,
} from '../../../engine';
import { playSoundEffects } from '../../core/playSoundEffects';
import { ActionFlagType, SkillEnum, type SkillScriptPlayType } from '../../dataEnum/FightSkillEnum';
import { MatchType } from '../../proto/codes';
import { EDataUtil } from '../../util/EDataUtil';
import type { Point } from '../../util/layout/place';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { playFollowing } from '../effect/playFollowing';
import { BattleEffect, FightNumberFontType, MapType } from '../enums';
import { isStill } from '../isStill';
import { Breath } from '../looks/Breath';
import type { BasePlayerData } from '../roleData/BasePlayerData';
import type { PlayRoleData } from '../roleData/PlayRoleData';
import { skillLib } from '../skill/skillLib';
import type { Monster, SkillRow, Unit } from '../types';
import { BaseRole } from './BaseRole';
import { HitStreak } from './HitStreak';

/** Takes on the colour of a plant's shot. */
interface ColorFollower {
  setColor(color: Color | string): void;
}

/** Share of its cell that a picture fills at the first level, and what each further level adds. */
const FILL = 0.95;
/**
 * Level 1 gives 0.95 + 0.045 = 0.995 and level 2 gives 1.04, so from level 2 on a picture reaches
 * slightly beyond its cell.
 */
const GROWTH = 0.045;
/** From this level on, its cell is lit. */
const LIT_FROM = 4;

/** Cells only show a plate for elements. */
const ELEMENT_OPACITY = 200;

/** A plant on its cell. */
export class PlayRole extends BaseRole {
  static override readonly updateOrder: number = 1;

  declare _data: PlayRoleData | null;
  private readonly qualityBgSprite = this.bind('qualityBgSprite', Sprite);
  private readonly bulletSprite = this.bind('bulletSprite', Sprite);
  private readonly levLabel = this.bind('levLabel', Label);
  private readonly pot = this.bind('pot', Sprite);
  private readonly lit = this.bind('lit', Sprite);
  private readonly body = this.bind('body');
  private readonly breath = this.rootSprite.getComponent(Breath);
  readonly _colorFollowers: ColorFollower[] = [];
  private readonly streak = new HitStreak();
  _originalX = 0;
  _originalY = 0;
  _elementRes: string | null = null;
  _bulletRes: string | null = null;

  override getData(): PlayRoleData | null {
    return this._data;
  }

  override setData(data: BasePlayerData, clearStop = true): void {
    super.setData(data, clearStop);
    this.countAttacks();
  }

  /** Some skills depend on the number of attacks. */
  private countAttacks(): void {
    if (this.getScriptSkill(SkillEnum.SKILL_ATK_COUNT)) {
      this.onActionFlag(ActionFlagType.CALC_ATK_COUNT);
    }
  }

  override refresh(born = false): boolean {
    if (!super.refresh(born)) return false;
    // Only a newly placed plant loses its streak; refreshing one that already stands keeps it.
    if (born) this.streak.end();
    this.countAttacks();
    assetsMgr.getMapTypeNode(this.getMapType())?.addPlayRole(this, false);
    this.updateSpriteFrame();
    // initComposeLabel leaves an existing label alone, so its number is brought up to date here.
    // One that is still loading does this itself on arrival.
    this.updateComposeLabel();
    return true;
  }

  override update(dt: number): void {
    this.play(dt);
  }

  // Looks

  override updateSpriteFrame(flag = true): void {
    super.updateSpriteFrame(flag);
    this.updateBulletSprite();
    this.refreshLev();
    this.hearTouches();
    this.node.onTouch('move', this.onMove, this);
  }

  private onMove({ touch }: TouchEvent): void {
    if (!isStill(touch)) this.stopShowTips();
  }

  /** When the player holds a plant, they may be looking for matching ones. */
  override showTips(): void {
    assetsMgr.getMapTypeNode(this.getMapType())?.showTwins();
    super.showTips();
  }

  refreshLev(): void {
    const level = this.getLev();
    this.levLabel.text = assetsMgr.getFightNumber(level, FightNumberFontType.PLANT);
    EDataUtil.setSpriteFrame(this.pot, `fight/model/pot_${level}`);
    // Cleared explicitly, because the same object may have shown a higher level before.
    if (level < LIT_FROM) this.lit.frame = null;
    else EDataUtil.setSpriteFrame(this.lit, `fight/model/lit_${level}`);
    // Plants of the first level sit on the ground.
    this.body.y = level > 1 ? 16 : 7;
    // Called for its side effect: the level is part of the fill, so a new level needs a new scale
    // even if the picture stays the same.
    this.getScale();
  }

  /** The muzzle flash. */
  updateBulletSprite(): void {
    this.bulletSprite.frame = null;
    const quality = this._data?.getCfg('quality') || 1;
    if (this._data) EDataUtil.setSpriteFrame(this.bulletSprite, `fight/model/bullet_${quality}`);
  }

  override getQualityBgSprite(): Sprite {
    return this.qualityBgSprite;
  }

  /** Fits the picture into the cell. Returns the scale. */
  override getScale(fill = FILL + GROWTH * this.getLev()): number {
    const { frame, node } = this.rootSprite;
    if (!frame) return 1;
    const { PLANT_WIDTH, PLANT_HEIGHT } = assetsMgr;
    // The tighter side decides, which keeps the proportions. For example, a 200 by 150 picture in
    // a 100 by 90 cell at level 1 gets min(0.5, 0.6) * 0.995 = 0.4975.
    const scale = Math.min(PLANT_WIDTH / frame.width, PLANT_HEIGHT / frame.height) * fill;
    node.parent?.setScale(scale);
    return scale;
  }

  /** The label's scale doesn't change. */
  override rootSpriteLoaded(): void {}

  override hasComposeLabel(): boolean {
    return this.getScriptSkill(SkillEnum.SKILL_COMPOSE_HURT) !== null;
  }

  override doBornAnim(effect: string = BattleEffect.PLANT_COMES): void {
    const { node } = this;
    finishTweens(node);
    if (this.getLev() > 1) this.breath?.cheer();
    // A high-level pot lands heavily.
    if (this.getLev() >= LIT_FROM) {
      // Drops from 1.7 to 1, squashes, stretches and settles, 0.46 in all; the lighter version
      // below takes 0.31. Both end at 1, the scale that unuseSub restores too.
      node.setScale(1.7);
      tween(node)
        .to(0.14, { scale: 1 }, 'sineIn')
        .to(0.06, { scaleX: 1.2, scaleY: 0.78 })
        .to(0.12, { scaleX: 0.94, scaleY: 1.14 })
        .to(0.14, { scale: 1 })
        .start();
    } else {
      node.setScale(0.4);
      tween(node)
        .to(0.14, { scale: 1.2 }, 'sineOut')
        .to(0.07, { scaleX: 1.12, scaleY: 0.84 })
        .to(0.1, { scale: 1 })
        .start();
    }
    if (effect) this.playEffect(effect);
  }

  override playEffect(effect: string | null = BattleEffect.PLANT_RAISED): void {
    playFollowing(this, effect);
  }

  override doBornAudio(sound = 'bronPlant'): void {
    playSoundEffects(sound);
  }

  override changeDrag(dragging = true): void {
    const map = assetsMgr.getMapNode();
    if (!map) return;
    this.node.parent = dragging ? map.topNode : map.fighterNode;
    // initComposeLabel puts the label in topNode as well, so while the plant is there, the label
    // needs the highest z to stay in front of it.
    if (this._composeLabel) this._composeLabel.node.z = dragging ? Number.MAX_SAFE_INTEGER : 0;
  }

  // Place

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

  /** The plants next to it. */
  override getSelfRange(): PlayRole[] | null {
    return this._data && skillLib.crossPlants(this);
  }

  // Shooting

  override _doSkillAction(
    script: SkillScriptPlayType,
    skill: SkillRow,
    targets: readonly Unit[] | null,
  ): boolean {
    const done = super._doSkillAction(script, skill, targets);
    const target = targets?.[0];
    if (done && target && skill.firing_bullets) {
      // The vector from the plant to its first target: from (100, 50) to (160, 130) it is (60,
      // 80).
      this.breath?.kick(target.node.x - this.node.x, target.node.y - this.node.y);
    }
    return done;
  }

  override walkShootNode(visit: (node: Sprite['node'], single: boolean) => void): void {
    const { node } = this.bulletSprite;
    visit(node, true);
    const scale = this.getScale();
    // The next shot may come before the last flash has faded, so the old tween is dropped, and the
    // opacity, which a finished flash leaves at 0, is set back. With a scale of 0.5, the flash
    // goes through 0.5, 0.6, 0.55 and 0.5.
    stopTweens(node);
    node.opacity = 255;
    tween(node)
      .to(0.05, { scale })
      .to(0.05, { scale: 1.2 * scale })
      .to(0.05, { scale: 1.1 * scale })
      .to(0.05, { scale, opacity: 0 })
      .start();
  }

  setColor(color: Color | string): void {
    for (const follower of this._colorFollowers) follower.setColor(color);
  }

  addColorFollowerRef(follower: ColorFollower): void {
    // Refused without a record, so an effect that arrives after the plant has returned to its pool
    // doesn't stay in the list. Duplicates are ignored.
    if (this._data && !this._colorFollowers.includes(follower)) this._colorFollowers.push(follower);
  }

  removeColorFollowerRef(follower: ColorFollower): void {
    const place = this._colorFollowers.indexOf(follower);
    if (place >= 0) this._colorFollowers.splice(place, 1);
  }

  override addBeHurtCount(monster: Monster | number, count = 1): void {
    if (this._data && typeof monster === 'object') {
      this.streak.add(monster, this._data.getBid(), count);
    }
  }

  override getUidHurtCount(uid: number): number {
    return this.streak.on(uid);
  }

  override getElementRes(): string | null {
    return this._elementRes;
  }

  override setElementRes(res: string | null): void {
    if (res === this._elementRes) return;
    this._elementRes = res;
    this.updateQualityBg(res);
    // For null, updateQualityBg falls back to the record's quality instead of emptying the plate,
    // so the zero opacity is what hides it.
    this.qualityBgSprite.node.opacity = res ? ELEMENT_OPACITY : 0;
  }

  override getBulletRes(): string | null {
    return this._bulletRes;
  }

  override setBulletRes(res: string | null): void {
    // Only stored for getBulletRes; the muzzle flash keeps following the record's quality.
    this._bulletRes = res;
  }

  /** Records which plants can't act. */
  override changeActionFlag(flag: ActionFlagType, on: boolean): void {
    const stopped = ActionFlagType.BUFF_1013_MASK;
    // RoleBody calls this before it changes the mask, so the mask still holds the old state and
    // only real changes get through: binding a bound plant again stops here.
    if (!this._data || !(flag & stopped) || !!this.isActionFlagOn(stopped) === on) return;
    assetsMgr.changeStopSkillId(this._data.getUid(), on);
    if (this.breath) this.breath.isBound = on;
  }

  /** For other players' plants, only the kind is shown, except in competitions. */
  override useMinBid(): boolean {
    const open = assetsMgr.dungType === MatchType.BATTLE_TYPE_COMPETITION;
    // When this is true, showTips replaces the id with the first of its hundred: 1234 becomes
    // 1201.
    return !open && this.getMapType() !== MapType.MAP_SELF;
  }

  override putSelf2Pool(): void {
    prefabPool.put(PlayRole, this);
  }

  override unuseSub(): void {
    this._colorFollowers.length = 0;
    this.streak.end();
    this.breath?.reset();
    this._elementRes = this._bulletRes = null;
    this._originalX = this._originalY = 0;
    this.qualityBgSprite.frame = this.bulletSprite.frame = null;
    // Has to happen here: on a reused plant, setElementRes(null) returns early because _elementRes
    // is already null, and would leave an old plate visible.
    this.qualityBgSprite.node.opacity = this.bulletSprite.node.opacity = 0;
    this.node.setScale(1);
    // Lifts the stop for its uid whether or not the plant was bound. It needs the record, so this
    // must run before RoleBody.unuse clears it.
    if (this._data) assetsMgr.changeStopSkillId(this._data.getUid(), false);
  }
}

register({ PlayRole });
