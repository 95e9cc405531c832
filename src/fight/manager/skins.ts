import {
  instantiate,
  type Node,
  type Prefab,
  resources,
  type Sprite,
  screen,
} from '../../../engine';
import type { Row } from '../../dataEnum/tables';
import type { MatchType } from '../../proto/codes';
import { EDataUtil } from '../../util/EDataUtil';
import { assetsMgr } from '../AssetMgr';
import { MapType, type RiskPrefabType, SIDES } from '../enums';

const { MAP_SELF, MAP_TARGET } = MapType;

type Skin = Row<'PlantEData', 'PlantSkinEData'>;

/** Applies the battlefield skins to both sides of the map; with `preload`, only collects the pictures. */
export function setMapSpriteFrames(preload = false): void {
  const ofMode = EDataUtil.getEData('DungEData', 'DungModeEData', assetsMgr.dungType)?.map;
  const isShared = !ofMode && assetsMgr.checkIsTeam();
  const skin = ofMode ?? (isShared ? sharedSkin() : undefined);
  for (const side of SIDES) {
    assetsMgr.setMapTypeSprite(side, skin, preload, isShared);
  }
}

const skinOf = (side: MapType) => assetsMgr.getCharacterData(side)?.skinId || undefined;

/** Partners share the same battlefield. */
const sharedSkin = () => skinOf(MAP_SELF) ?? skinOf(MAP_TARGET) ?? assetsMgr.DEFAULT_MAP_ID;

/** Applies a skin to one side. `shared`: uses the pictures for the co-op map. */
export function setMapTypeSprite(
  side: MapType,
  skinId: number = skinOf(side) ?? assetsMgr.DEFAULT_MAP_ID,
  preload = false,
  shared = false,
): void {
  const skin = EDataUtil.getEData('PlantEData', 'PlantSkinEData', skinId);
  if (!skin) return;
  const pictures = picturesOf(skin, side, shared);
  if (preload) {
    const { _fightPreLoad: list } = assetsMgr;
    for (const path of pictures) if (path && !list.includes(path)) list.push(path);
    return;
  }
  const [bg, line, ext] = pictures;
  const panel = assetsMgr.getMapTypeNode(side);
  if (!panel) return;
  if (bg) panel.setBgUrl(bg);
  if (line) panel.setLineUrl(line);
  if (ext) assetsMgr.getMapNode()?.setExtBgUrl(ext);
  panel.buildBg();
}

/** Loads the battlefield that most battles use, before the players' own ones are known. */
export function fetchDefaultMap(type: MatchType): void {
  const skin = EDataUtil.getEData('PlantEData', 'PlantSkinEData', assetsMgr.DEFAULT_MAP_ID);
  if (!skin) return;
  const isShared = assetsMgr.checkIsTeam(type);
  for (const path of SIDES.flatMap((side) => picturesOf(skin, side, isShared))) {
    if (path) resources.load(path, 'frame');
  }
}

const picturesOf = (skin: Skin, side: MapType, shared: boolean) =>
  namesOf(skin, side, shared).map((name) => name && `fight/maps/${skin.res_bid}/${name}`);

function namesOf(skin: Skin, side: MapType, shared: boolean) {
  if (side !== MAP_SELF) {
    return shared ? [skin.share_up_bg, skin.share_up_line] : [skin.up_bg, skin.up_line];
  }
  return shared
    ? [skin.share_down_bg, skin.share_down_line, skin.share_ext]
    : [skin.down_bg, skin.down_line, skin.ext];
}

/** Scales a background to reach the edges of the screen on its side. Returns the scale. */
export function getMapNodeScale(node: Node, side?: MapType): number {
  const { visibleSize, designSize } = screen;
  const { width, height } = visibleSize;
  if (side === undefined) {
    node.scale = Math.max(width / designSize.width, height / designSize.height);
  } else {
    const away = side === MAP_SELF ? node.y : -node.y;
    node.scale = Math.max(width / node.width, (height / 2 + away) / node.height);
  }
  return node.scaleX;
}

/** The highest plate and badge that there are pictures for. */
const LAST_PLATE = 4;
const LAST_BADGE = 4;

/** Loads the plate for a quality or an element into a sprite. */
export function setQualityBg(quality: number | string, sprite: Sprite): void {
  const plate = typeof quality === 'number' ? Math.min(quality, LAST_PLATE) : quality;
  sprite.frame = null;
  EDataUtil.setSpriteFrame(sprite, assetsMgr.getQualityBgURL(plate));
}

/** Loads the badge for a plant type into a sprite. */
export function setTypeBg(type: number, sprite: Sprite): void {
  sprite.frame = null;
  EDataUtil.setSpriteFrame(sprite, assetsMgr.getTypeURL(Math.min(type, LAST_BADGE)));
}

/** A new or reused piece of an adventure map. */
export function getRiskPrefab(kind: RiskPrefabType, prefab: Prefab): Node {
  return assetsMgr._riskPoolNodes[kind]?.shift() ?? instantiate(prefab);
}

export function putRiskNode(kind: RiskPrefabType, node: Node): void {
  node.detach(true);
  assetsMgr._riskPoolNodes[kind] ??= [];
  const idle = assetsMgr._riskPoolNodes[kind];
  if (!idle.includes(node)) idle.push(node);
}
