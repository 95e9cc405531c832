import { Label } from '../../../engine';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import { MapBaseNode } from './MapBaseNode';
import { MapGridTypeNode } from './MapGridTypeNode';

/** A map for two players. */
export class MapDuoNode extends MapBaseNode {
  /** The own side first. */
  readonly typeMaps = [
    this.bind('selfPanel', MapGridTypeNode),
    this.bind('targetPanel', MapGridTypeNode),
  ];
  protected readonly targetNameLabel = this.bind('targetNameLabel', Label);
  extBgUrl: string | null = null;

  override getTypeNode(side: MapType): MapGridTypeNode | null {
    return this.typeMaps[side - 1] ?? null;
  }

  override setExtBgUrl(path: string): void {
    this.extBgUrl = path;
  }

  override buildBg(): void {
    for (const panel of this.typeMaps) panel.buildBg();
  }

  override clearMonsterFlags(): void {
    for (const panel of this.typeMaps) panel.clearMonsterFlags();
  }

  override initMapFight(): void {
    for (const panel of this.typeMaps) {
      panel.reuse();
      const path = assetsMgr.getMap(panel.getUseMapType(), 0, true);
      for (const node of panel.getPathNodes()) {
        path?.addPathVec(this.fighterNode.fromWorld(node.toWorld()));
      }
      path?.build(assetsMgr.checkIsTeam());
    }
  }

  override unuse(): void {
    for (const panel of this.typeMaps) panel.unuse();
    this.extBgUrl = null;
    super.unuse();
  }
}
