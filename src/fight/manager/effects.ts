import {
  ClipEvent,
  type ClipState,
  type Component,
  type ComponentClass,
  type Node,
  WrapMode,
} from '../../../engine';
import { animationPool } from '../../util/AnimationPool';
import type { AnimationCallback } from '../../util/animationArguments';
import { EDataUtil } from '../../util/EDataUtil';
import type { Point } from '../../util/layout/place';
import { nodeOf } from '../../util/nodeOf';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { FightAnimEffect } from '../effect/FightAnimEffect';
import { FightBullet } from '../effect/FightBullet';
import { HitLabel } from '../effect/HitLabel';
import { isPlant, unitType } from '../kinds';
import type { EffectRow, Unit } from '../types';

/** Where an effect is placed. */
type Target = Unit | Node | Point | null;
type Ready<T> = (component: T, failed: false, state: ClipState | null) => void;

/** Optional methods by which an effect's component learns what its node shows. */
interface EffectUser {
  setAnimInfo?(dir: string | null, effect: string): void;
  gotoAndStopFrame?(frame: number, clip: string): void;
}

/** Stands in for the unit type of plants, which have none. */
const PLANT_TYPE = 3;

const isUnit = (target: Target): target is Unit => target !== null && 'getData' in target;

const findRow = (effect: string): EffectRow | null =>
  EDataUtil.getEData('EffectEData', 'EffectEData', effect) ?? null;

/** Starts a clip on a pooled node. If the unit has left by the time it is ready, the effect isn't shown. */
function open<T extends Component>(
  target: Target,
  effect: string,
  type: ComponentClass<T>,
  parent: Node | null,
  wrapMode: number,
  ready?: Ready<T>,
): T {
  const component = animationPool.getAnimationNode(type) as T;
  const { node } = component;
  const unit = isUnit(target) ? target : null;
  const life = unit?.node.life;
  const show: AnimationCallback = (_player, failed, state) => {
    const isGone = unit !== null && (unit.node.life !== life || !unit.getIsValid(false));
    if (failed || isGone) {
      animationPool.put(component, type);
      return;
    }
    const row = findRow(effect);
    node.z = assetsMgr.getEffectZOrder(effect);
    assetsMgr.updateAnimation(target, row, node);
    if (unit) node.opacity = unit.getEffectOpacity();
    if (state) state.speed = row?.speed || 1;
    ready?.(component, false, state ?? null);
  };
  (component as EffectUser).setAnimInfo?.(null, effect);
  const name = assetsMgr.getAnimPlayName(effect);
  const path = assetsMgr.getAnimURL(name);
  animationPool.playAnimByNode(node, name, path, wrapMode, null, parent, show);
  return component;
}

/** Plays an effect once, then returns it to its pool unless `keep` is set. */
export function playAnimationOnce<T extends Component>(
  target: Target,
  effect: string,
  type: ComponentClass<T>,
  parent: Node | null,
  keep = false,
): T {
  return open(target, effect, type, parent, WrapMode.NORMAL, (component) => {
    if (keep) return;
    component.node.once(ClipEvent.FINISHED, () => animationPool.put(component, type));
  });
}

/** Plays an effect until the caller returns it to the pool. */
export function playAnimationLoop<T extends Component>(
  target: Target,
  effect: string,
  type: ComponentClass<T>,
  parent: Node | null,
  ready?: Ready<T>,
): T {
  return open(target, effect, type, parent, WrapMode.LOOP, ready);
}

/** Shows a single frame of an effect. */
export function gotoAndStopFrame<T extends Component>(
  target: Target,
  effect: string,
  type: ComponentClass<T>,
  frame: number,
  parent: Node | null,
  ready?: Ready<T>,
): T {
  return open(target, effect, type, parent, WrapMode.NORMAL, (component, ...rest) => {
    const clip = assetsMgr.getAnimPlayName(effect);
    (component as EffectUser).gotoAndStopFrame?.(frame, clip);
    ready?.(component, ...rest);
  });
}

/** Plays an effect on an existing node. */
export function playAnimByNode(
  effect: string,
  node: Node,
  wrapMode: number = WrapMode.DEFAULT,
  type?: ComponentClass,
  ready?: AnimationCallback,
): void {
  const name = assetsMgr.getAnimPlayName(effect);
  const path = assetsMgr.getAnimURL(name);
  animationPool.playAnimByNode(node, name, path, wrapMode, type, null, ready);
  const user = type && (node.getComponent(type) as EffectUser | null);
  user?.setAnimInfo?.(null, effect);
}

/**
 * Positions an effect according to its row. `useBase`: at the unit's position on its path or cell,
 * wherever its node is.
 */
export function updateAnimation(
  target: Target,
  effect: EffectRow | string | null,
  at: Node | Component,
  useBase = true,
): void {
  const row = typeof effect === 'string' ? findRow(effect) : effect;
  const node = nodeOf(at);
  const unit = isUnit(target) ? target : null;
  if (unit && !unit.getIsValid(false)) return;
  node.scale = row ? scaleFor(unit, row) : 1;
  if (!target) return;
  const x = unit ? (useBase ? unit.getOriginalX() : unit.node.x) : (target as Point).x;
  const y = unit ? (useBase ? unit.getOriginalY() : unit.node.y) : (target as Point).y;
  if (Number.isNaN(x) || Number.isNaN(y)) return;
  const aside = unit?.aside;
  node.setPosition(
    x + (aside?.x ?? 0) + (row?.offset?.[0] ?? 0),
    y + (aside?.y ?? 0) + (row?.offset?.[1] ?? 0),
  );
}

/** Looked up by the unit's type, then by its kind. */
function scaleFor(unit: Unit | null, { type: scales, bid_scale }: EffectRow): number {
  const record = unit?.getData();
  if (!unit || !record) return 1;
  const type = isPlant(unit) ? PLANT_TYPE : unitType(unit);
  return assetsMgr.getEffectScale(record.getBid(), bid_scale, find(scales, type));
}

type Scales = readonly (readonly [key: number, scale: number])[];

function find(scales: Scales | undefined, wanted: number): number {
  if (scales) for (const pair of scales) if (pair[0] === wanted) return pair[1];
  return 1;
}

/** The scale for this kind of unit, unless the given scale differs from 1. */
export function getEffectScale(bid: number, scales: Scales | undefined, scale = 1): number {
  return scale === 1 ? find(scales, bid) : scale;
}

/** Effects of the same kind share a drawing order until the battle ends. */
export function getEffectZOrder(effect: string): number {
  const orders = assetsMgr._effectZOrderDic;
  orders[effect] ??= assetsMgr._effectZOrder++;
  return orders[effect];
}

/** Removes everything still playing or flying, so that it doesn't appear in the map's next battle. */
export function clearEffects(): void {
  const map = assetsMgr.getMapNode();
  if (!map) return;
  const layers = [map.bulletNode, map.effectNode, map.topNode];
  for (const node of layers.flatMap(({ children }) => children)) {
    const label = node.getComponent(HitLabel);
    if (node.getComponent(FightAnimEffect)) animationPool.put(node, FightAnimEffect);
    else if (label && !label._followRole) prefabPool.put(HitLabel, label);
  }
  for (const node of map.bulletNode.children) node.getComponent(FightBullet)?.putSelf2Pool();
  assetsMgr.stopScreenEffects();
}
