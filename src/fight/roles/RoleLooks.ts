import { clock, isValid, type Sprite, type TouchEvent } from '../../../engine';
import { resLoader } from '../../core/resLoader';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { HslSprite } from '../../ui/components/HslSprite';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { animationPool } from '../../util/AnimationPool';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { FightAnimEffect } from '../effect/FightAnimEffect';
import { HitLabel } from '../effect/HitLabel';
import { BattleEffect, FightNumberFontType } from '../enums';
import { PlayRoleData } from '../roleData/PlayRoleData';
import { getLevRoleData } from '../skill/plantAttributes';
import { RoleBody } from './RoleBody';

/** The two reasons for which a unit can be unusable. */
const { DRAG_MASK, BUFF_1013_MASK } = ActionFlagType;
const GREY = -0.25;
/** Position of the small label next to the unit with the merges of its side. */
const LABEL = { x: 34, y: 40 };
const LABEL_SCALE = 0.6;
const TOUCHES = ['start', 'end', 'cancel'] as const;

/** How a unit looks, and the tip opened by a long press. */
export class RoleLooks extends RoleBody {
  /** Effects of buffs on this unit. */
  readonly _buffEffects: FightAnimEffect[] = [];
  /** Shows the merges of its side, above the unit. */
  _composeLabel: HitLabel | null = null;
  _touchStartMS = Number.NaN;
  /** Path of the picture it shows or is waiting for. */
  _rootURL: string | null = null;

  /** The parts that are greyed out. */
  get hslComps(): readonly HslSprite[] {
    return this.node.getComponentsInChildren(HslSprite);
  }

  /** Updates everything that depends on the record. */
  updateSpriteFrame(flag = true): void {
    this.setRootSpriteFrame(null, flag);
    this.updateQualityBg();
    this.initComposeLabel();
    this.updateTypeBg();
  }

  /** Shows a different picture, or the record's if none is given. */
  setRootSpriteFrame(res: string | number | null = null, flag = true): void {
    if (!this._data) {
      this.unsetSpriteFrame();
      return;
    }
    const url = this._data.getFrameURL(flag, res);
    if (!url || url === this._rootURL) {
      this.rootSpriteLoaded();
      return;
    }
    this.unsetSpriteFrame();
    this._rootURL = url;
    resLoader.loadRes(
      url,
      'frame',
      (_error, frame) => {
        // In the meantime, the unit may be showing something else.
        if (this._rootURL !== url) return;
        if (!frame) {
          this._rootURL = null;
          return;
        }
        this.rootSprite.frame = frame;
        this.getScale();
        this.rootSpriteLoaded();
      },
      assetsMgr.LOAD_RES_KEY,
    );
  }

  unsetSpriteFrame(clear = true): void {
    this._rootURL = null;
    if (clear && isValid(this.rootSprite)) this.rootSprite.frame = null;
  }

  /** Called when its picture has loaded. */
  rootSpriteLoaded(): void {
    this._composeLabel?.node.setScale(LABEL_SCALE * this.getScale());
  }

  setVisible(visible: boolean): void {
    const opacity = visible ? 255 : 0;
    this.node.opacity = opacity;
    if (this._composeLabel) this._composeLabel.node.opacity = opacity;
    this.setBuffEffectVisible(visible);
  }

  getVisible(): boolean {
    return this.node.opacity > 0;
  }

  /** Updates the plate and the badge, by default from the record. */
  updateQualityBg(quality: number | string | null = null): void {
    const sprite = this.getQualityBgSprite();
    const own = this._data?.getCfg('quality') || 1;
    if (sprite && this._data) assetsMgr.setQualityBg(quality ?? Number(own), sprite);
  }

  updateTypeBg(type: number | null = null): void {
    const sprite = this.getTypeSprite();
    const own = this._data?.getCfg('type') || 1;
    if (sprite && this._data) assetsMgr.setTypeBg(type ?? Number(own), sprite);
  }

  getQualityBgSprite(): Sprite | null {
    return null;
  }
  getTypeSprite(): Sprite | null {
    return null;
  }

  initComposeLabel(): void {
    const map = assetsMgr.getMapNode();
    const url = assetsMgr.getPrefabURL(PoolType.TYPE_HIT_LABEL);
    if (this._composeLabel || !this.hasComposeLabel() || !map || !url) return;
    prefabPool.get(url, map.topNode, HitLabel, (_error, label) => {
      if (!label) return;
      if (!this._data || this._composeLabel) {
        prefabPool.put(HitLabel, label);
        return;
      }
      this._composeLabel = label;
      label.node.setScale(LABEL_SCALE * this.getScale());
      label.setFollowRole(this.self, LABEL.y, LABEL.x);
      this.updateComposeLabel();
    });
  }

  hasComposeLabel(): boolean {
    return false;
  }

  /** Shows the given number of merges, by default those of its side. */
  updateComposeLabel(combo: number | null = null, withEffect = false): void {
    if (!this._composeLabel) return;
    const merges = combo || assetsMgr.getCharacterData(this.getMapType())?.combo || 0;
    const number = assetsMgr.getFightNumber(merges, FightNumberFontType.COMPOSE);
    this._composeLabel.setString(`[${number}`);
    if (withEffect) this.playEffect(BattleEffect.COMBO);
  }

  unuseComposeLabel(): void {
    const label = this._composeLabel;
    this._composeLabel = null;
    if (!label) return;
    label.node.setScale(1);
    label.node.z = 0;
    label.node.opacity = 255;
    prefabPool.put(HitLabel, label);
  }

  /**
   * Marks the unit as unusable for one of two reasons. It isn't greyed out if it is bound, as that
   * has its own look.
   */
  setLevMask(on: boolean, reason: ActionFlagType): void {
    if (on) this.onActionFlag(reason);
    else this.offActionFlag(reason);
    if (reason === DRAG_MASK) this.grey(on ? GREY : 0);
  }

  hasLevMask(): boolean {
    return this.isActionFlagOn(DRAG_MASK | BUFF_1013_MASK) !== 0;
  }

  unuseLevMask(): void {
    this.grey(0);
  }

  private grey(lightness: number): void {
    for (const sprite of this.hslComps) sprite.dL = lightness;
  }

  addBuffEffect(effect: FightAnimEffect): void {
    if (!this._buffEffects.includes(effect)) this._buffEffects.push(effect);
  }

  /** Whether an effect is already shown: buffs that look the same share it. */
  hasBuffEffect(name: string): boolean {
    return this._buffEffects.some((effect) => effect._animName === name);
  }

  removeBuffEffect(effect: FightAnimEffect): void {
    const place = this._buffEffects.indexOf(effect);
    if (place >= 0) this._buffEffects.splice(place, 1);
  }

  setBuffEffectVisible(visible: boolean): void {
    const opacity = visible ? this.getEffectOpacity() : 0;
    for (const { node } of this._buffEffects) node.opacity = opacity;
  }

  /** Opacity of effects played on this unit. */
  getEffectOpacity(): number {
    return 255;
  }

  /** A long press opens the tip. Touches are also passed on to what is beneath, where plants are dragged. */
  protected hearTouches(on = true): void {
    const { node } = this;
    if (!on) {
      node.offTarget(this);
      return;
    }
    for (const type of TOUCHES) node.onTouch(type, this.onTouchStartHandler, this);
    if (node.touches) node.touches.swallow = false;
  }

  onTouchStartHandler({ type }: TouchEvent): void {
    this.stopShowTips();
    // A plant that has been merged remains for a moment.
    if (type !== 'start' || !this.getVisible()) return;
    this._touchStartMS = clock.now;
    this.scheduleOnce(this.showTips, assetsMgr.FIGHT_TIPS_MS / 1000);
  }

  /** Whether the press ending now was too short to open the tip, however slow the phone is. */
  protected isTap(): boolean {
    return !Number.isNaN(this._touchStartMS);
  }

  /** Returns whether a tip was about to open. */
  stopShowTips(): boolean {
    // The tip has been requested, and would open without a finger to close it.
    if (uiManager.isComing(UIID.UIPlantTip)) uiManager.close(UIID.UIPlantTip);
    if (Number.isNaN(this._touchStartMS)) return false;
    this._touchStartMS = Number.NaN;
    this.unschedule(this.showTips);
    return true;
  }

  showTips(): void {
    const id = this._data?.getBid();
    this._touchStartMS = Number.NaN;
    if (!assetsMgr.canShowTips || assetsMgr.isEnd || !id) return;
    if (this.useMinBid()) uiManager.open(UIID.UIPlantTip, { bid: 100 * Math.floor(id / 100) + 1 });
    else {
      const card = getLevRoleData(id, this.getMapType());
      const merged = this._data instanceof PlayRoleData ? this._data.lev : 1;
      uiManager.open(UIID.UIPlantTip, { bid: id, card, merged });
    }
  }

  /** Whether the tip describes the plant at its first level. */
  useMinBid(): boolean {
    return false;
  }

  override unuse(): void {
    this.hearTouches(false);
    this._touchStartMS = Number.NaN;
    this.unuseLevMask();
    this.unuseComposeLabel();
    for (const effect of this._buffEffects.splice(0)) animationPool.put(effect, FightAnimEffect);
    super.unuse();
    this.unsetSpriteFrame();
    this.node.opacity = 255;
  }
}
