import { EngineEvent, engineEvents, type Node, NodeEvent, Vec2 } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { UIUtil } from '../../util/UIUtil';
import { assetsMgr } from '../AssetMgr';
import { BattleEffect, MapType } from '../enums';
import { LevRole } from '../roles/LevRole';
import type { PlayRole } from '../roles/PlayRole';
import type { Card } from '../types';
import { FightHpItem } from '../ui/FightHpItem';
import { SideDrag } from './SideDrag';

/** Distance from the panel's left edge at which gained energy is shown. */
const GAINS = 40;

/** The higher the level, the bigger the burst. */
const mergeEffect = (level: number) =>
  level < 4
    ? BattleEffect.PLANT_MERGED
    : level === 4
      ? BattleEffect.MERGED_TO_GOLD
      : BattleEffect.MERGED_HIGH;

const mergeSound = (level: number) =>
  level < 4 ? 'audios/fight/compose' : 'audios/fight/composeHigh';

/** A side of the map with its cells, cards and hearts. On the player's side, plants can be dragged. */
export class MapTypeNode extends SideDrag {
  /** The rectangle containing the cells. */
  readonly panel = this.bind('panel');
  private readonly slots = this.bind('roleNodes');
  /** Replaced in each battle, so that hearts that load too late are recognised. */
  _hp: FightHpItem[] = [];

  /** One node for each card in the deck. */
  get roleNodes(): readonly Node[] {
    return this.slots.children;
  }

  override onLoad(): void {
    for (const slot of this.roleNodes) slot.on(NodeEvent.POSITION_CHANGED, this.placeCards, this);
    this.slots.on(NodeEvent.POSITION_CHANGED, this.placeCards, this);
    this.slots.parent?.on(NodeEvent.POSITION_CHANGED, this.placeCards, this);
    engineEvents.on(EngineEvent.RESIZED, this.placeCards, this);
  }

  /** Prepares for a new battle. */
  reuse(): void {
    if (this.getUseMapType() === MapType.MAP_SELF) this.openDrag();
  }

  unuse(): void {
    this.closeDrag();
    for (const heart of this._hp) prefabPool.put(FightHpItem, heart);
    this._hp = [];
    this.unscheduleAll();
  }

  buildBg(): void {}
  setBgUrl(_path: string): void {}
  setLineUrl(_path: string): void {}

  getUseMapType(): MapType {
    return MapType.MAP_SELF;
  }

  /** The points of the path for the monsters. */
  getPathNodes(): readonly Node[] | null {
    return null;
  }

  // Lives

  /** The side's lives have changed; `first`: the battle is just beginning. */
  noticeRefresh(_first = false): void {}

  /** Adds hearts; from index `alive` on they are grey. */
  initHP(parent: Node, from = 0, count = 3, alive = 3): void {
    const { _hp: hearts } = this;
    const made = (_error: Error | null, heart: FightHpItem | null) => {
      if (!heart) return;
      // The battle has been left in the meantime.
      if (hearts !== this._hp) prefabPool.put(FightHpItem, heart);
      else heart.setGray(hearts.push(heart) > alive);
    };
    for (let i = from; i < count; i++) {
      prefabPool.get('fight/prefabs/hp', parent, FightHpItem, made);
    }
  }

  /** Greys out the hearts of lost lives. */
  protected showLives(alive: number): void {
    for (const [i, heart] of this._hp.entries()) if (i >= alive) heart.lose();
  }

  refreshMonsterCount(): void {}

  /** Moves a node to a new parent, positioned at the outer edge of the panel. */
  setTalentPerfectPos(node: Node, parent: Node): void {
    const { panel } = this;
    const { x, y } = parent.fromWorld(panel.toWorld());
    const height = panel.height * panel.anchorY;
    node.parent = parent;
    node.setPosition(x, this.getUseMapType() === MapType.MAP_SELF ? y + height : y - height);
  }

  // Units

  /** Places a card in its slot. */
  addLevRole(card: Card): Node | null {
    const slot = this.roleNodes[card.getData()?.index ?? -1];
    if (!slot) return null;
    const at = card.node.parent?.fromWorld(slot.toWorld());
    if (at) card.node.setPosition(at.x, at.y);
    if (card instanceof LevRole) card.setSetScale(slot);
    return slot;
  }

  /** Called when a slot has moved, so that its card follows. */
  roleNodeChangePos(slot: number): void {
    if (assetsMgr.isEnd) return;
    const cards = assetsMgr.getMapRoleTypeRoles(this.getUseMapType(), PoolType.TYPE_ROLE_LEV);
    const card = cards?.find((card) => card?.getData()?.index === slot);
    if (card) this.addLevRole(card);
  }

  private placeCards(): void {
    // Pooled maps receive changes of the screen size, too.
    if (assetsMgr.getMapTypeNode(this.getUseMapType()) !== this) return;
    for (const slot of this.roleNodes.keys()) this.roleNodeChangePos(slot);
  }

  /** Shows this many slots. */
  setLevRoleBgVisible(count: number): void {
    for (const [i, slot] of this.roleNodes.entries()) slot.active = i < count;
    // Cards will be placed next, at the positions of the slots.
    UIUtil.doLayout(this.slots);
  }

  /** Places a plant on its cell; `born`: with its opening animation. */
  addPlayRole(plant: PlayRole | null, born = true): boolean {
    const data = plant?.getData();
    if (!plant || !data) return false;
    const world = this.getPanelPosByGridIndex(data.gridId);
    const at = plant.node.parent?.fromWorld(world) ?? world;
    plant.setOriginalPos(at);
    if (this.isInHand(plant)) plant.changeDrag(true);
    else plant.node.setPosition(at.x, at.y);
    if (!born) return true;
    const isMerged = data.lev > 1;
    plant.doBornAnim(isMerged ? mergeEffect(data.lev) : undefined);
    if (this.getUseMapType() === MapType.MAP_SELF) {
      plant.doBornAudio(isMerged ? mergeSound(data.lev) : undefined);
    }
    return true;
  }

  /** The centre of a cell, in scene coordinates. */
  getPanelPosByGridIndex(_cell: number, out: Vec2 = new Vec2()): Vec2 {
    return out;
  }

  /** A point to the left of the lower left corner, in scene coordinates. */
  getPanleBaseWorldPos(out: Vec2 = new Vec2()): Vec2 {
    const { panel } = this;
    const left = -panel.width * panel.anchorX - GAINS;
    return Object.assign(out, panel.toWorld(left, -panel.height * panel.anchorY));
  }

  /** Calls `visit` for the neighbouring cells. */
  getCrossRoles(_cell: number, _visit: (cell: number) => void): void {}

  copyAndPlayLevRoles(_check = true): void {}
}
