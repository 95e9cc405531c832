import {
  instantiate,
  Label,
  type Node,
  type Prefab,
  register,
  Vec2,
  Z_LOWEST,
} from '../../../engine';
import { resLoader } from '../../core/resLoader';
import { RoundNews } from '../../dataEnum/battleNews';
import { langEnum } from '../../dataEnum/LangEnum';
import { MatchType } from '../../proto/codes';
import type { SC10217 } from '../../proto/ProtoMessages';
import { copyCell } from '../../ui/copyCell';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { EDataUtil } from '../../util/EDataUtil';
import { gameUtil } from '../../util/gameUtil';
import { ServerTime } from '../../util/ServerTime';
import { assetsMgr } from '../AssetMgr';
import { battleTime } from '../battleTime';
import { MapType, RiskPrefabType } from '../enums';
import type { RiskLayout } from '../types';
import { MapBaseNode } from './MapBaseNode';
import { MapRiskTypeNode } from './MapRiskTypeNode';
import { waveText } from './rounds';

type Marker = NonNullable<RiskLayout['endNode']>;
type Piece = RiskLayout['arrows'][number][number];

/** Width of the border on each side of the path. */
const EDGE = 7;
/** Seconds before a background that failed to load is requested again. */
const AGAIN = 2;
/** Distance between two arrows on the path. */
const STRIDE = 88;
/** Any closer to a burrow or a house, an arrow would stick out from behind it. */
const NEAR = 60;

/** The map of an adventure, built from its level data. */
export class MapRiskNode extends MapBaseNode {
  static override readonly stored: readonly string[] = [
    'edgePrefab',
    'pathPrefab',
    'arrowPrefab',
    'gridPrefab',
  ];

  edgePrefab: Prefab | null = null;
  pathPrefab: Prefab | null = null;
  arrowPrefab: Prefab | null = null;
  gridPrefab: Prefab | null = null;
  private readonly edgeNode = this.bind('edgeNode');
  protected readonly pathNode = this.bind('pathNode');
  private readonly arrowNode = this.bind('arrowNode');
  protected readonly riskNode = this.bind('riskNode', MapRiskTypeNode);
  private readonly startRootNode = this.bind('startRootNode');
  /** Only a template, never shown itself. */
  private readonly startNode = this.bind('startNode');
  private readonly endNode = this.bind('endNode');
  protected readonly levNameLable = this.bind('levNameLable', Label);
  protected readonly roundLabel = this.bind('roundLabel', Label);
  private readonly delTimeLabel = this.bind('delTimeLabel', Label);
  private readonly topTipsNode = this.bind('topTipsNode');
  _levelData: RiskLayout | null = null;
  /** Whether the player is being asked whether to continue. */
  private isAsking = false;
  /** The background currently shown. */
  _preIndex = Number.NaN;
  private background: Node | null = null;
  private shownSeconds = Number.NaN;

  override initMapFight(): void {
    const { riskId, riskMapDataIndex } = assetsMgr;
    this.topTipsNode.active = !isFirst();
    const level = EDataUtil.getRiskData(riskId);
    this.showBackground(level?.bg_res ?? 1);
    this.levNameLable.text = `${gameUtil.getI18nString(langEnum.UI_RISK_MAP_TITLE)}${riskId}`;
    this.riskNode.reuse();
    this._levelData = EDataUtil.getEData('RiskLevelEData', riskMapDataIndex) ?? null;
    if (this._levelData) this.buildField(this._levelData, !!level?.hide_line);
  }

  override unuse(): void {
    this.isAsking = false;
    this._levelData = null;
    this._unuseNode(RiskPrefabType.EDGE, this.edgeNode);
    this._unuseNode(RiskPrefabType.PATH, this.pathNode);
    this._unuseNode(RiskPrefabType.ARROW, this.arrowNode);
    this._unuseNode(RiskPrefabType.GRID, this.riskNode.panel);
    for (const marker of this.startRootNode.children) {
      if (marker !== this.startNode) marker.destroy();
    }
    this.riskNode.unuse();
    super.unuse();
  }

  override update(dt: number): void {
    super.update(dt);
    // When the pause ends, the server adds its duration back.
    if (assetsMgr.isPause) return;
    const seconds = assetsMgr.riskTimeout - ServerTime.nowInt;
    if (seconds === this.shownSeconds) return;
    this.shownSeconds = seconds;
    this.delTimeLabel.text = battleTime(seconds);
  }

  override getTypeNode(side: MapType): MapRiskTypeNode | null {
    return side === MapType.MAP_SELF ? this.riskNode : null;
  }

  /** There is no boss to wait for here. */
  override setExtInfo(message: SC10217, countdown = true): void {
    super.setExtInfo(message, countdown);
    this._bossBornSec = Number.NaN;
    const { round, bid, type } = message;
    this.roundLabel.text = gameUtil.getI18nString(langEnum.UI_RISK_ROUND, round);
    if (type !== RoundNews.AGAIN && !isFirst()) this.showTips(waveText(round, bid));
  }

  /** Positions a start or end marker. Its picture stays upright. */
  setSOENode(node: Node, marker: Marker | null | undefined): void {
    node.active = !!marker;
    if (!marker) return;
    node.setPosition(marker.x, marker.y);
    node.angle = marker.angle;
    for (const picture of node.children) picture.angle = -marker.angle;
  }

  /** Pauses the battle and asks the player whether to continue. */
  pauseOrReuseHandler(): void {
    const pause = (on: boolean) => {
      this.isAsking = on;
      assetsMgr.pauseFight(on);
    };
    const goOn = () => pause(false);
    pause(true);
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(langEnum.UI_RISK_PAUSE),
      confirmText: gameUtil.getI18nString(langEnum.UI_RISK_CONTINUE),
      cancelText: gameUtil.getI18nString(langEnum.UI_RISK_QUIT),
      confirmCallback: goOn,
      cancelCallback: () => {
        this.isAsking = false;
        this.doSurrend();
      },
      closeNodeCallback: goOn,
    });
  }

  /** A new connection ends the pause, but the player hasn't answered yet. */
  override onRefreshAll(): void {
    super.onRefreshAll();
    if (this.isAsking) assetsMgr.pauseFight(true);
  }

  /** Returns the pieces below a node to their pool. */
  _unuseNode(kind: RiskPrefabType, parent: Node): void {
    for (const piece of parent.children) assetsMgr.putRiskNode(kind, piece);
  }

  /** The old background stays until the new one has loaded. */
  private showBackground(index: number): void {
    if (index === this._preIndex) return;
    this._preIndex = index;
    resLoader.loadRes(`fight/riskbgs/${index}`, 'prefab', (_error, prefab) => {
      if (this._preIndex !== index || this.destroyed) return;
      if (!prefab) {
        this._preIndex = Number.NaN;
        this.scheduleOnce(() => this.showBackground(index), AGAIN);
        return;
      }
      this.background?.destroy();
      this.background = instantiate(prefab);
      this.background.name = String(index);
      this.background.z = Z_LOWEST;
      this.node.addChild(this.background);
    });
  }

  private buildField(layout: RiskLayout, hide: boolean): void {
    for (const [index, points] of layout.paths.entries()) buildPath(index, points);
    const ends = [...(layout.startNode ?? []), ...(layout.endNode ? [layout.endNode] : [])];
    if (!hide) for (const piece of layout.arrows.flat()) this.drawWay(piece, ends);
    if (this.gridPrefab) this.riskNode.buildGrids(layout.grids, this.gridPrefab, hide);
    this.startNode.active = false;
    if (!isFirst()) {
      for (const marker of layout.startNode ?? []) {
        this.setSOENode(copyCell(this.startNode), marker);
      }
    }
    this.setSOENode(this.endNode, layout.endNode);
  }

  /** The ends are rounded, so that the pieces join in corners. */
  private drawWay({ x, y, width, height, angle }: Piece, ends: readonly Marker[]): void {
    const turn = (angle * Math.PI) / 180;
    const at = (along: number) => new Vec2(x + along * Math.cos(turn), y + along * Math.sin(turn));
    const place = (kind: RiskPrefabType, prefab: Prefab | null, parent: Node, along = 0) => {
      if (!prefab) return null;
      const piece = assetsMgr.getRiskPrefab(kind, prefab);
      piece.position = at(along);
      piece.angle = angle;
      parent.addChild(piece);
      return piece;
    };
    const edge = height + 2 * EDGE;
    place(RiskPrefabType.EDGE, this.edgePrefab, this.edgeNode)?.setSize(width + edge, edge);
    place(RiskPrefabType.PATH, this.pathPrefab, this.pathNode)?.setSize(width + height, height);
    const room = width / 2 - STRIDE / 2;
    for (let along = -room; along <= room; along += STRIDE) {
      const { x, y } = at(along);
      if (ends.some((end) => Math.hypot(end.x - x, end.y - y) < NEAR)) continue;
      place(RiskPrefabType.ARROW, this.arrowPrefab, this.arrowNode, along);
    }
  }
}

/** The coordinates are in a flat list: x, y, x, y. */
function buildPath(index: number, points: readonly number[]): void {
  const path = assetsMgr.getMap(MapType.MAP_SELF, index, true);
  for (let i = 0; i < points.length; i += 2) path?.addPathVec(new Vec2(points[i], points[i + 1]));
  path?.build();
}

/** The tutorial's adventure shows fewer elements. */
const isFirst = () => assetsMgr.dungType === MatchType.BATTLE_TYPE_ADVENTURE1;

register({ MapRiskNode });
