/*
 * Lays out one side of the map as a grid and converts between cell numbers and positions. The same
 * sizes, gaps and offsets serve both directions, so getPanelPosByGridIndex and getSelectGridIndex
 * have to change together. The paths of the pictures are set first and loaded by buildBg; each
 * request remembers its path, so that an answer for an earlier battle is ignored.
 * copyAndPlayLevRoles puts its copies on a layer of the map, which the map itself empties later.
 */
import { EngineEvent, engineEvents, Label, Node, register, Sprite, Vec2 } from '../../../engine';
import { resLoader } from '../../core/resLoader';
import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import { LevRoleCopyNode } from '../roles/LevRoleCopyNode';
import { MapTypeNode } from './MapTypeNode';

/**
 * Seconds before a picture that failed to load is requested again: nobody can play without seeing
 * the path.
 */
const AGAIN = 2;

/** A side with its cells in rows and columns. */
export class MapGridTypeNode extends MapTypeNode {
  static override readonly stored: readonly string[] = [
    'mapType',
    'col',
    'row',
    'spaceX',
    'spaceY',
    'offsetX',
    'offsetY',
  ];

  mapType = MapType.MAP_SELF;
  /**
   * Cells are numbered from 1, row by row: with 5 columns and 3 rows, the first row is 1 to 5 and
   * the last cell is 15.
   */
  col = 5;
  row = 3;
  /** Gaps between the cells; the offsets are before the first one. */
  spaceX = 5;
  spaceY = 5;
  offsetX = 10;
  offsetY = 10;
  private readonly path = this.bind('pathNodes');
  private readonly lineSprite = this.bind('lineSprite', Sprite);
  private readonly bgSprite = this.bind('bgSprite', Sprite);
  private readonly levelLabel = this.bind('levelLabel', Label);
  bgUrl: string | null = null;
  lineUrl: string | null = null;

  override onLoad(): void {
    super.onLoad();
    // The listener stays while the panel is unused; coverScreen does nothing then, because unuse
    // has removed the frame.
    engineEvents.on(EngineEvent.RESIZED, this.coverScreen, this);
  }

  override unuse(): void {
    // Both the frames and the paths have to go: dress skips a sprite that has a frame, and a
    // request still under way is recognised as outdated by its path.
    this.bgSprite.frame = this.lineSprite.frame = null;
    this.bgUrl = this.lineUrl = null;
    super.unuse();
  }

  override getUseMapType(): MapType {
    return this.mapType;
  }

  override getPathNodes(): readonly Node[] {
    return this.path.children;
  }

  override setBgUrl(path: string): void {
    this.bgUrl = path;
  }

  override setLineUrl(path: string): void {
    this.lineUrl = path;
  }

  /** Shows the pictures set so far, and the player's level. */
  override buildBg(): void {
    this.dress(this.bgSprite, 'bgUrl');
    this.dress(this.lineSprite, 'lineUrl');
    const level = assetsMgr.getCharacterData(this.mapType)?.real_lev;
    if (level !== undefined) this.levelLabel.text = String(level);
  }

  /**
   * Takes the name of the field instead of the path, so that the answer and a later retry can read
   * the current value. Does nothing without a path or if a picture is already shown.
   */
  private dress(sprite: Sprite, key: 'bgUrl' | 'lineUrl'): void {
    const url = this[key];
    if (!url || sprite.frame) return;
    resLoader.loadRes(url, 'frame', (_error, frame) => {
      // Another battle may have begun in the meantime.
      if (this[key] !== url) return;
      if (frame) {
        sprite.frame = frame;
        // A new picture may need another scale than the last one, so this can't wait for the next
        // resize.
        this.coverScreen();
      } else this.scheduleOnce(() => this.dress(sprite, key), AGAIN);
    });
  }

  private coverScreen(): void {
    if (this.bgSprite.frame) assetsMgr.getMapNodeScale(this.bgSprite.node, this.mapType);
  }

  // Cells

  private get pitchX(): number {
    return assetsMgr.PLANT_WIDTH + this.spaceX;
  }

  private get pitchY(): number {
    return assetsMgr.PLANT_HEIGHT + this.spaceY;
  }

  /** The upper left corner of the panel in local coordinates. */
  private get corner(): Point {
    const { width, height, anchorX, anchorY } = this.panel;
    return { x: -width * anchorX, y: height * (1 - anchorY) };
  }

  /** The opponent's side is rotated by 180 degrees. */
  override getPanelPosByGridIndex(cell: number, out: Vec2 = new Vec2()): Vec2 {
    const { col, row, corner } = this;
    const place = this.mapType === MapType.MAP_SELF ? cell - 1 : col * row - cell;
    const line = Math.max(0, Math.floor(place / col));
    const x =
      corner.x + this.offsetX + assetsMgr.PLANT_WIDTH / 2 + (place - line * col) * this.pitchX;
    // Local y grows upwards while lines are counted downwards, hence the subtractions.
    const y = corner.y - this.offsetY - assetsMgr.PLANT_HEIGHT / 2 - line * this.pitchY;
    return Object.assign(out, this.panel.toWorld(x, y));
  }

  /** The gap between two cells is split between them. */
  override getSelectGridIndex(touch: Point): number {
    const { x, y } = this.panel.fromWorld(touch);
    const { corner, offsetX, offsetY, spaceX, spaceY } = this;
    // Adding half a gap moves the border between two columns to the middle of their gap. With an
    // offset of 10 and a gap of 5, column 0 begins 7.5 from the left edge.
    const column = Math.floor((x - corner.x - offsetX + spaceX / 2) / this.pitchX);
    const line = Math.floor((corner.y - offsetY - y + spaceY / 2) / this.pitchY);
    const isInside = column >= 0 && column < this.col && line >= 0 && line < this.row;
    // Counts from the upper left, as the player's side does; -1 means that the touch is outside
    // the grid.
    return isInside ? line * this.col + column + 1 : -1;
  }

  /**
   * Neighbours to the left and right are left out at the ends of a row. Those above and below
   * aren't checked: with 5 columns, cell 5 visits 4, 0 and 10, so `visit` must cope with numbers
   * that have no cell.
   */
  override getCrossRoles(cell: number, visit: (cell: number) => void): void {
    const { col } = this;
    if ((cell - 1) % col !== 0) visit(cell - 1);
    if (cell % col !== 0) visit(cell + 1);
    visit(cell - col);
    visit(cell + col);
  }

  clearMonsterFlags(): void {}

  /** Copies of the cards fly in from the middle of the map. */
  override copyAndPlayLevRoles(check = true): void {
    const map = assetsMgr.getMapNode();
    if (!map || (check && !this.loaded)) return;
    const { mirrorNode: layer, tipBgNode: line } = map;
    const cards = assetsMgr.getMapRoleTypeRoles(this.mapType, PoolType.TYPE_ROLE_LEV) ?? [];
    for (const card of cards) {
      const bid = card?.getData()?.getBid();
      if (!card || bid === undefined) continue;
      // MapBaseNode.closeMirror finds the copies by this name; with another one they would stay on
      // the layer.
      const node = new Node('copyRole');
      layer.addChild(node);
      node.y = line.y;
      const { x, y } = layer.fromWorld(card.node.toWorld());
      // The card's own position, converted to the layer's coordinates, is passed as the target. A
      // copy that can't be shown is removed at once.
      if (!node.addComponent(LevRoleCopyNode).setShow(bid, x, y)) node.destroy();
    }
  }
}

register({ MapGridTypeNode });
