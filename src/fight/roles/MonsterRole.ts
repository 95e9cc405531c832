import { ProgressBar, register, tween } from '../../../engine';
import { Entrance } from '../../dataEnum/battleNews';
import { ActionFlagType, BuffSpecialId, SkillSpecialId } from '../../dataEnum/FightSkillEnum';
import { UnitType } from '../../dataEnum/scriptArguments';
import { AttrVOCodeType } from '../../proto/codes';
import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import type { QuadTree } from '../../util/QuadTree';
import { assetsMgr } from '../AssetMgr';
import { playAtPlace } from '../effect/playAtPlace';
import { BattleEffect, MonsterSortType, PlayStatus } from '../enums';
import { unitType } from '../kinds';
import { BossMark, markBoss } from '../looks/BossMark';
import { Lane } from '../looks/Lane';
import { playFightSound } from '../playFightSound';
import type { MonsterData } from '../roleData/MonsterData';
import { skillLib } from '../skill/skillLib';
import type { Amount, Monster, SkillRow, Unit } from '../types';
import { addNeighbours } from './addNeighbours';
import { BossEntrance, gatherMonster } from './bossEntrance';
import { MonsterLife } from './MonsterLife';

const { POSITION } = MonsterSortType;
/** How many monsters in a cell can show health and buffs side by side. */
const CROWD = 2;
/** How many cells wide a monster's display is. */
const WIDTH = 3;
/** Neighbours ahead and behind whose bars may overlap its own. */
const NEIGHBOURS = 6;
/** Includes the space to the next bar. */
const BAR_WIDTH = 56;
const BAR_HEIGHT = 16;
/** Other bars must be this far from a boss's bar to be next to it. */
const BOSS_WIDTH = 82;
const BOSS_HEIGHT = 30;

/** A monster on its path. */
export class MonsterRole extends MonsterLife {
  static override readonly updateOrder: number = 2;

  /** By `MonsterSortType`: the neighbours ahead and behind in the lists of its side. */
  readonly front: (Monster | null)[] = [];
  readonly tail: (Monster | null)[] = [];
  /** In ten-thousandths of the path. */
  _restartPer = Number.NaN;
  _quadTree: QuadTree | null = null;
  private readonly entrance = new BossEntrance(this);
  private mark: BossMark | null = null;
  private readonly life = this.bind('life', ProgressBar);
  /** Its position in the drawing order of all monsters. */
  private order = 0;
  private lifeHeight = 0;
  private feet = 0;
  readonly lane = new Lane(this, this.gait);

  /** Dead monsters are removed here. If another client reports them they wait, as they may be revived. */
  override update(dt: number): void {
    if (this._isDead) {
      if (assetsMgr.speaksFor(this.getMapType())) assetsMgr.delMonster(this);
      return;
    }
    this.play(dt);
    this.lane.update();
    const isPlain = this.isOneOfMany();
    const isBoss = this.isBoss();
    const hasBar = !isBoss && !isPlain && this.life.progress < 1 && !this.isLifeCovered();
    this.hpLabel.node.opacity = isBoss ? 255 : 0;
    if (isBoss) this.hpLabel.node.setPosition(this.aside.x, this.feet + this.aside.y);
    this.life.node.opacity = hasBar ? 255 : 0;
    if (hasBar) this.life.node.setPosition(this.aside.x, this.lifeHeight + this.aside.y);
    this.setBuffEffectVisible(!isPlain && this.getVisible());
  }

  /** In a crowd, it is enough to show health and buffs for the first monster in some of the cells. */
  private isOneOfMany(): boolean {
    const index = this._mapGridIndex;
    if (!this.isCrowded(index) || this.isBoss()) return false;
    if (this.getMap()?.getGridByIndex(index)?.getMonsters()[0] !== this) return true;
    for (let cell = index - (index % WIDTH); cell < index; cell++) {
      if (this.isCrowded(cell)) return true;
    }
    return false;
  }

  /** Where bars overlap, only the first is shown; what a boss shows is always visible. */
  private isLifeCovered(): boolean {
    let ahead = this.front[POSITION];
    let behind = this.tail[POSITION];
    for (let i = 0; i < NEIGHBOURS; i++) {
      if (ahead?.coversLife(this) || (behind?.isBoss() && behind.coversLife(this))) return true;
      ahead = ahead?.front[POSITION];
      behind = behind?.tail[POSITION];
    }
    return false;
  }

  /** Whether its own health bar is visible and overlaps the other's. */
  coversLife(other: MonsterRole): boolean {
    const isBoss = this.isBoss();
    if (!isBoss && this.life.node.opacity === 0) return false;
    const across = Math.abs(this.seenX - other.seenX);
    const up = Math.abs(this.lifeTop - other.lifeTop);
    return isBoss ? across < BOSS_WIDTH && up < BOSS_HEIGHT : across < BAR_WIDTH && up < BAR_HEIGHT;
  }

  private get lifeTop(): number {
    return this.seenY + this.lifeHeight;
  }

  private isCrowded(cell: number): boolean {
    const monsters = this.getMap()?.getGridByIndex(cell)?.getMonsters();
    return !!monsters && monsters.length > CROWD;
  }

  isBoss(): boolean {
    const type = unitType(this);
    return type === UnitType.BOSS || type === UnitType.GIANT;
  }

  /** Later monsters are drawn behind the others, but nothing hides a boss. */
  override setZIndex(z: number): void {
    this.order = z;
    super.setZIndex(this.isBoss() ? 0 : z - 1);
  }

  /** Bosses are hit a lot, and must remain visible through the effects. */
  override getEffectOpacity(): number {
    return this.isBoss() ? 140 : 255;
  }

  /** Swaps their positions in the drawing order. */
  exchangeZIndex(other: MonsterRole): void {
    const { order } = this;
    this.setZIndex(other.order);
    other.setZIndex(order);
  }

  override playStatus(status: PlayStatus): void {
    if (status !== PlayStatus.RUN_END) {
      super.playStatus(status);
      return;
    }
    assetsMgr.addMonDieData(this, null);
    assetsMgr.getMapNode()?.lastSight.slipIn(this);
    // It has got through, so no cloud may suggest that it was beaten.
    this.onActionFlag(ActionFlagType.NOT_PLAY_DIE_EFFECT);
    assetsMgr.delMonster(this);
  }

  /** Starts walking towards this point on the path. */
  setStartGridIndex(index: number): void {
    const walk = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_RUN);
    walk.setStartIndex(index);
    this.addPlayer(walk);
    this.doBornAnim();
  }

  override doBornAnim(): void {
    this.node.scale = 0;
    tween(this.node).to(0.2, { scale: 1 }).start();
    if (this.isBoss()) playAtPlace(this, BattleEffect.BOSS_COMES);
  }

  override doBornAudio(sound = 'boss'): void {
    playFightSound(sound, 'play_monster_born_audio');
  }

  override setData(data: MonsterData, clearStop = true): void {
    super.setData(data, clearStop);
    if (!this.isBoss() || this.mark) return;
    markBoss(this, (mark) => {
      this.mark = mark;
      mark.showLife(Number(data.hp));
    });
  }

  protected override showHp(hp: Amount): void {
    super.showHp(hp);
    this.mark?.showLife(Number(hp));
    const most = Number(this.getAllSubAttr(AttrVOCodeType.HP_MAX));
    this.life.progress = most > 0 ? Math.min(1, Number(hp) / most) : 1;
  }

  override updateSpriteFrame(flag = true): void {
    super.updateSpriteFrame(flag);
    if (this._data) this.updateHP(this._data.hp);
    this.node.active = true;
  }

  /** The number goes below its feet, the bar above its head. */
  override rootSpriteLoaded(): void {
    const { frame } = this.rootSprite;
    if (!frame) return;
    this.feet = 12 - frame.trimmedHeight / 2;
    this.lifeHeight = frame.trimmedHeight / 2 + 4;
  }

  override refresh(born = false): boolean {
    const stays = super.refresh(born);
    if (stays && this._data) this.updateHP(this._data.hp);
    // Updates to a dead monster mustn't make it visible again.
    if (this._isDead) this.setVisible(false);
    return stays;
  }

  /** Without an effect, plays its death. */
  override playEffect(effect: string | null = null, delay = 0): void {
    if (this.isActionFlagOn(ActionFlagType.NOT_PLAY_DIE_EFFECT)) return;
    if (delay > 0) this.scheduleOnce(() => this.playEffect(effect), delay);
    else playAtPlace(this, effect ?? this.dieLoudly());
  }

  /** Plays its death sound and returns the effect to show. */
  private dieLoudly(): string {
    const sound = this._data?.getCfg('die_sound');
    if (this._isDead && sound) playFightSound(String(sound));
    return this._data?.type === Entrance.SWALLOWS ? BattleEffect.BOSS_DEATH : BattleEffect.DEATH;
  }

  // Place

  override getPixel(): number {
    return this._data?.pixel ?? 0;
  }

  override getMapPathIndex(): number {
    return this.getMap()?.getPathIndexByDistance(this.getPixel()) ?? 0;
  }

  override getUse(): number | null {
    return this._data?.getUid() ?? null;
  }

  /**
   * A monster that moves back is immediately sorted behind the others: if they are standing still,
   * they would never pass it.
   */
  override _setPixel(distance: number): void {
    const goesOn = distance >= this.getPixel();
    this._data?.setPixel(distance);
    this.setMapGridIndex(assetsMgr.calcMapGridIndexByPixel(distance));
    assetsMgr.updateMonster(this, POSITION, goesOn);
  }

  /** Also registers the monster in its cell. */
  override setMapGridIndex(index: number): boolean {
    const path = this.getMap();
    if (!path || Object.is(index, this._mapGridIndex)) return false;
    path.changeMonsterRef(this._mapGridIndex, this, false);
    this._mapGridIndex = index;
    path.changeMonsterRef(index, this);
    return true;
  }

  /** Its neighbours on the path, alternating between behind and ahead. */
  override getSelfRange({ radius = 0 }: SkillRow): Unit[] | null {
    const found: Unit[] = [];
    addNeighbours(this, (monster) => this.distance(monster) <= radius, found);
    return found.length > 0 ? found : null;
  }

  override getResetRunStart(): number {
    return this._restartPer;
  }

  override setResetRunStart(position = 0): void {
    this._restartPer = position;
  }

  override reflectQuadTree(node: QuadTree): void {
    this._quadTree = node;
  }

  // The merged boss

  override composeBossEffect(at: Point, ms: number, isBoss = true): void {
    if (isBoss) this.entrance.begin(at, ms);
    else gatherMonster(this, at, ms);
  }

  /** The boss's entrance is over: its side resumes. */
  ruseBattle(silent = false): void {
    this.entrance.end(silent);
  }

  override putSelf2Pool(): void {
    prefabPool.put(MonsterRole, this);
  }

  override unuseSub(): void {
    this._quadTree?.cutOff(this);
    this._quadTree = null;
    if (this._isDead && this.poisionBuffId === BuffSpecialId.BUFF_SOUR) this.burst();
    super.unuseSub();
    this.lane.reset();
    prefabPool.put(BossMark, this.mark);
    this.mark = null;
    this.front.length = this.tail.length = 0;
    this._restartPer = Number.NaN;
    this.node.scale = 1;
    this.ruseBattle(true);
  }

  /** Not when the whole battle is being cleared, in which case its side no longer has any monsters. */
  private burst(): void {
    const skill = assetsMgr.getSkillData(SkillSpecialId.SKILL_SOUR_BURST);
    const side = this._data?.getMapType();
    if (!skill || side === undefined) return;
    if (!assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_MONSTER)) return;
    const targets = this.getTargetRoles(skill);
    skillLib.doSkillScript(skill, { caster: this, targets, atOnce: true });
  }
}

register({ MonsterRole });
