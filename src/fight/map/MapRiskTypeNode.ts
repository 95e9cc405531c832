/*
 * Fills a side's panel with touchable cells and answers the drag and placement code's questions
 * about them. The cell nodes are the only record of the grid: each carries its number as its name,
 * which turns a touch into a cell and a cell into a position. Until the cells are built, both
 * lookups find nothing.
 */
import { type Node, type Prefab, register, Sprite, Vec2 } from '../../../engine';
import { MatchType } from '../../proto/codes';
import { EDataUtil } from '../../util/EDataUtil';
import type { Point } from '../../util/layout/place';
import { assetsMgr } from '../AssetMgr';
import { RiskPrefabType } from '../enums';
import type { RiskLayout } from '../types';
import { MapTypeNode } from './MapTypeNode';

/** The side of an adventure, with its cells placed as its level says. */
export class MapRiskTypeNode extends MapTypeNode {
  private readonly hpBgLayout = this.bind('hpBgLayout');
  private readonly tropySprite = this.bind('tropySprite', Sprite);

  override reuse(): void {
    super.reuse();
    const side = assetsMgr.getCharacterData();
    // Without hearts in this type, later changes of lives have nothing to grey.
    if (side && assetsMgr.dungType !== MatchType.BATTLE_TYPE_ADVENTURE1) {
      // With `hpMax` 5 and `hp` 3, the fourth and fifth hearts start grey.
      this.initHP(this.hpBgLayout, 0, side.hpMax, side.hp);
    }
    this.buildBg();
  }

  override unuse(): void {
    this.tropySprite.frame = null;
    super.unuse();
  }

  override buildBg(): void {
    const side = assetsMgr.getCharacterData();
    if (side) EDataUtil.setLevSpriteFrame(this.tropySprite, side.lev);
  }

  override noticeRefresh(): void {
    const side = assetsMgr.getCharacterData();
    if (side) this.showLives(side.hp);
  }

  /** Places the cells; hidden ones can still be touched. */
  buildGrids(cells: RiskLayout['grids'], prefab: Prefab, hide = false): void {
    const { x: left, y: down } = this.node;
    for (const { x, y, name } of cells) {
      const cell = assetsMgr.getRiskPrefab(RiskPrefabType.GRID, prefab);
      // With the node at (10, 20), a cell at (100, 50) lands at (110, 30).
      cell.setPosition(x + left, y - down);
      cell.name = name;
      cell.opacity = hide ? 0 : 255;
      this.panel.addChild(cell);
    }
  }

  override getSelectGridIndex(touch: Point): number {
    const { x, y } = this.panel.fromWorld(touch);
    const { PLANT_WIDTH, PLANT_HEIGHT } = assetsMgr;
    // Edges count as hits; an anchor of 0.5 reaches half the plant size each way.
    const isHit = (cell: Node) =>
      Math.abs(x - cell.x) <= PLANT_WIDTH * cell.anchorX &&
      Math.abs(y - cell.y) <= PLANT_HEIGHT * cell.anchorY;
    const found = this.panel.children.find(isHit);
    // -1 makes the drag code look for the nearest plant instead.
    return found ? Number(found.name) : -1;
  }

  override getPanelPosByGridIndex(cell: number, out: Vec2 = new Vec2()): Vec2 {
    const found = this.panel.children.find(({ name }) => Number(name) === cell);
    // For an unknown cell, `out` comes back unchanged.
    return found ? Object.assign(out, found.toWorld()) : out;
  }

  override getCrossRoles(cell: number, visit: (cell: number) => void): void {
    const layout = EDataUtil.getEData('RiskLevelEData', assetsMgr.riskMapDataIndex);
    // A cell without links has no neighbours to visit.
    for (const beside of layout?.link[cell] ?? []) visit(beside);
  }
}

register({ MapRiskTypeNode });
