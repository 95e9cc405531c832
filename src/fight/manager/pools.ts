import { type Node, screen } from '../../../engine';
import { notch } from '../../ui/notch';
import { pool } from '../../util/Pool';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { HitLabel } from '../effect/HitLabel';
import { isMonster } from '../kinds';
import { onScreen } from '../looks/onScreen';
import { MapGrid } from '../map/MapGrid';
import { BaseBuffPlayer } from '../player/buffPlayer/BaseBuffPlayer';
import { ChangeHpBuffPlayer } from '../player/buffPlayer/ChangeHpBuffPlayer';
import { ChangeShapeBuffPlayer } from '../player/buffPlayer/ChangeShapeBuffPlayer';
import { ElementBuffPlayer } from '../player/buffPlayer/ElementBuffPlayer';
import { StopActionBuffPlayer } from '../player/buffPlayer/StopActionBuffPlayer';
import { UniqueBuffPlayer } from '../player/buffPlayer/UniqueBuffPlayer';
import { CalcHurtPlayer } from '../player/CalcHurtPlayer';
import { ComposeBossPlayer } from '../player/ComposeBossPlayer';
import { ExplodePlayer } from '../player/ExplodePlayer';
import { FlyPlayer } from '../player/FlyPlayer';
import { LightRectPlayer } from '../player/LightRectPlayer';
import { LinkLightPlayer } from '../player/LinkLightPlayer';
import { RunPlayer } from '../player/RunPlayer';
import { ScalePlayer } from '../player/ScalePlayer';
import { ShootPlayer } from '../player/ShootPlayer';
import { SkillHurtPlayer } from '../player/SkillHurtPlayer';
import { SkillScriptPlayer } from '../player/SkillScriptPlayer';
import { UpdateHpPlayer } from '../player/UpdateHpPlayer';
import type { Amount, Path, PlayerKind, Players, Unit } from '../types';

const HIT_LABEL = 'fight/prefabs/hitLabel';

const PLAYERS: { readonly [K in PlayerKind]: new () => Players[K] } = {
  [PoolType.TYPE_PLAYER_RUN]: RunPlayer,
  [PoolType.TYPE_PLAYER_SHOOT]: ShootPlayer,
  [PoolType.TYPE_PLAYER_LINK_LIGHT]: LinkLightPlayer,
  [PoolType.TYPE_PLAYER_EXPLODE]: ExplodePlayer,
  [PoolType.TYPE_PLAYER_FLY]: FlyPlayer,
  [PoolType.TYPE_PLAYER_SCALE]: ScalePlayer,
  [PoolType.TYPE_PLAYER_SKILL_SCRIPT]: SkillScriptPlayer,
  [PoolType.TYPE_PLAYER_LINK_RECT]: LightRectPlayer,
  [PoolType.TYPE_PLAYER_SKILL_HURT]: SkillHurtPlayer,
  [PoolType.TYPE_PLAYER_COMPOSE_BOSS]: ComposeBossPlayer,
  [PoolType.TYPE_PLAYER_UPDATE_HP]: UpdateHpPlayer,
  [PoolType.TYPE_PLAYER_CALC_HURT]: CalcHurtPlayer,
  [PoolType.TYPE_PLAYER_CHANGE_HP_BUFF]: ChangeHpBuffPlayer,
  [PoolType.TYPE_PLAYER_BASE_BUFF]: BaseBuffPlayer,
  [PoolType.TYPE_PLAYER_CHANGE_SHAPE_BUFF]: ChangeShapeBuffPlayer,
  [PoolType.TYPE_PLAYER_ELEMENT_BUFF]: ElementBuffPlayer,
  [PoolType.TYPE_PLAYER_STOP_ACTION_BUFF]: StopActionBuffPlayer,
  [PoolType.TYPE_PLAYER_UNIQUE_BUFF]: UniqueBuffPlayer,
};

/** A new or pooled action or buff player. The unit that receives it must return it. */
export function getPlayer<K extends PlayerKind>(kind: K): Players[K];
/** Null if the kind isn't a player. */
export function getPlayer(kind: PoolType): Players[PlayerKind] | null;
export function getPlayer(kind: PoolType): Players[PlayerKind] | null {
  const player = kind in PLAYERS ? PLAYERS[kind as PlayerKind] : null;
  return player && pool.get<Players[PlayerKind]>(kind, player);
}

const { MAP_GRID_HIT_LABEL_KEY } = MapGrid;

/**
 * Height above the centre of units without a health bar, and above the head of monsters and of
 * marked bosses.
 */
const ABOVE = 25;
const ABOVE_BAR = 24;
const ABOVE_MARK = 58;

/** Leaves room for the next cell on the path. */
const RISE = 36;
/** The space a number needs, and the maximum number of lines it may be moved up to find it. */
const LINE = { width: 64, height: 32, most: 1 };
/** The height of the names at the upper edge. */
const NAMES = 54;
/** Width of a long number, including its sideways drift. */
const WIDEST = 84;

function heightAbove(unit: Unit): number {
  if (!isMonster(unit)) return ABOVE;
  const head = (unit.rootSprite.frame?.trimmedHeight ?? 0) / 2;
  return head + (unit.isBoss() ? ABOVE_MARK : ABOVE_BAR);
}

/**
 * Shows a number rising from a unit. If `crit` is null, the value is shown as is. If there are
 * already many numbers, no new one appears. Normal damage is only shown for bosses, as other
 * monsters have health bars. Further hits on the unit are added to its number while that is still
 * rising.
 */
export function showLabel(
  unit: Unit,
  value: Amount,
  crit: boolean | null,
  colour = '#FFFFFF',
): void {
  if (crit === false && isMonster(unit) && !unit.isBoss()) return;
  const path = unit.getIsValid(false) ? unit.getMap() : null;
  const index = unit.getMapGridIndex();
  const cell = path?.getGridByIndex(index);
  const layer = assetsMgr.getMapNode()?.topNode;
  if (!layer || !cell) return;
  const adds = (node: Node) => node.getComponent(HitLabel)?.addHit(unit, value, crit, colour);
  if (layer.children.some(adds)) return;
  if (!cell.checkCanAdd(MAP_GRID_HIT_LABEL_KEY)) return;
  const others = path ? labelsAround(path, index) : 0;
  prefabPool.get(HIT_LABEL, layer, HitLabel, (_error, label) => {
    if (!label) return;
    label.setMap(path);
    label.setMapGridIndex(index);
    label.setRise(RISE);
    putAbove(label, unit.seenX, unit.seenY + heightAbove(unit));
    label.showHit(unit, value, crit, colour);
    label.setBeside(others, !!crit);
  });
}

/** Places a number above those already there, but so that it ends below the names. */
function putAbove({ node: own, _move: rise }: HitLabel, x: number, y: number): void {
  const belowNames = screen.visibleSize.height / 2 - notch() - NAMES - LINE.height / 2;
  const highest = Math.min(y + LINE.most * LINE.height, belowNames - rise);
  let free = Math.min(y, highest);
  for (const node of own.parent?.children ?? []) {
    if (node === own || Math.abs(node.x - x) > LINE.width) continue;
    if (Math.abs(node.y - free) < LINE.height) free = Math.min(node.y + LINE.height, highest);
  }
  own.setPosition(onScreen(x, WIDEST), free);
}

/** A number extends into the cells next to its own. */
function labelsAround(path: Path, index: number): number {
  let labels = 0;
  for (let cell = index - 1; cell <= index + 1; cell++) {
    labels += path.getGridByIndex(cell)?.getUse(MAP_GRID_HIT_LABEL_KEY)?.length ?? 0;
  }
  return labels;
}

/** Shows energy gained at a point of the map; `rise` limits how far it moves up. */
export function showSP(
  value: number,
  colour: string | null,
  x: number,
  y: number,
  rise = Number.NaN,
): void {
  const layer = assetsMgr.getMapNode()?.spNode;
  if (!layer) return;
  prefabPool.get(HIT_LABEL, layer, HitLabel, (_error, label) => {
    if (!label) return;
    if (!Number.isNaN(rise)) label.setRise(rise);
    putAbove(label, x, y);
    label.showVal(`~${assetsMgr.getFightNumber(value)}`, null);
    label.setColor(colour ?? '#FFFFFF');
  });
}
