import { Component, type Node, type TouchEvent, Vec2 } from '../../../engine';
import type { SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { Point } from '../../util/layout/place';
import { MapType } from '../enums';
import type { PlayRole } from '../roles/PlayRole';
import type { Card } from '../types';
import type { FightHpItem } from '../ui/FightHpItem';

/** A side of the map: its cells, its cards, its hearts. The own one lets plants be dragged. */
export class MapTypeNode extends Component {
  /** The rectangle that holds the cells. */
  readonly panel = this.bind('panel');
  private readonly slots = this.bind('roleNodes');
  /** Where the dragged plant stood. */
  _startX = Number.NaN;
  _startY = Number.NaN;
  _curPlayRole: PlayRole | null = null;
  /** The life of the dragged plant. */
  _curLife = 0;
  /** Own plants that are greyed during the drag. */
  _maskLevRoles: PlayRole[] = [];
  readonly _hp: FightHpItem[] = [];

  /** A node for each card of the deck. */
  get roleNodes(): readonly Node[] {
    return this.slots.children;
  }

  /** For a new battle. */
  reuse(): void {}

  unuse(): void {
    this._maskLevRoles = [];
    this._curPlayRole = null;
    this.unscheduleAll();
  }

  buildBg(): void {}
  setBgUrl(_path: string): void {}
  setLineUrl(_path: string): void {}

  getUseMapType(): MapType {
    return MapType.MAP_SELF;
  }

  /** The points of the monsters' path. */
  getPathNodes(): readonly Node[] | null {
    return null;
  }

  /** The side has other lives; `first`: the battle begins. */
  noticeRefresh(_first = false): void {}
  initHP(_parent: Node, _from = 0, _count = 3, _alive = 3): void {}
  refreshMonsterCount(): void {}

  // Units

  /** Puts a card into its slot. */
  addLevRole(card: Card): Node | null {
    return this.roleNodes[card.getData()?.index ?? -1] ?? null;
  }

  /** A slot has moved: its card follows. */
  roleNodeChangePos(_slot: number): void {}

  /** Shows so many slots. */
  setLevRoleBgVisible(count: number): void {
    for (const [i, slot] of this.roleNodes.entries()) slot.active = i < count;
  }

  /** Puts a plant on its cell; `born`: with its pop. */
  addPlayRole(_plant: PlayRole, _born = true): boolean {
    return true;
  }

  /** The middle of a cell, in the world. */
  getPanelPosByGridIndex(_cell: number, out: Vec2 = new Vec2()): Vec2 {
    return out;
  }

  /** The lower left corner, in the world. */
  getPanleBaseWorldPos(out: Vec2 = new Vec2()): Vec2 {
    return out;
  }

  setTalentPerfectPos(_node: Node, _parent: Node): void {}

  /** Visits the cells beside a cell. */
  getCrossRoles(_cell: number, _visit: (cell: number) => void): void {}

  copyAndPlayLevRoles(_check = true): void {}

  // Dragging

  /** The cell under a finger, below 1 for none. */
  getSelectGridIndex(_touch: Point): number {
    return -1;
  }

  /** Answers whether a drag begins. */
  onCellHandler(_event: TouchEvent): boolean {
    return false;
  }
  handlerCellRole(_plant: PlayRole): boolean {
    return false;
  }
  onTouchMoveHandler(_event: TouchEvent): void {}
  /** Answers whether the drop counted as a merge. */
  onTouchEndHandler(_event: TouchEvent): boolean {
    return false;
  }
  checkSpecialIgnoreType(_special: SkillEnum): boolean {
    return false;
  }
  sendServer(_from: number, _to: number): void {}
  /** Puts the dragged plant back. */
  onResetDragRole(_effect?: string): void {}
  onDragStop(): void {}
}
