import type { Component, ComponentClass, Node } from '../../../engine';
import { animationPool } from '../../util/AnimationPool';
import type { AnimationCallback } from '../../util/animationArguments';
import type { Point } from '../../util/layout/place';
import { assetsMgr } from '../AssetMgr';
import type { EffectRow, Unit } from '../types';

/** What an effect is placed at. */
type Target = Unit | Node | Point | null;
type Ready<T> = (component: T, failed: boolean) => void;

/** Plays an effect, which goes back to its pool by itself unless `keep` is set. */
export function playAnimationOnce<T extends Component>(
  _target: Target,
  _effect: string,
  type: ComponentClass<T>,
  parent: Node | null,
  _keep = false,
): T {
  const effect = animationPool.getAnimationNode(type) as T;
  effect.node.parent = parent;
  return effect;
}

/** Plays an effect until the caller gives it back. */
export function playAnimationLoop<T extends Component>(
  _target: Target,
  _effect: string,
  type: ComponentClass<T>,
  parent: Node | null,
  _ready?: Ready<T>,
): T {
  const effect = animationPool.getAnimationNode(type) as T;
  effect.node.parent = parent;
  return effect;
}

/** Shows one frame of an effect. */
export function gotoAndStopFrame<T extends Component>(
  _target: Target,
  _effect: string,
  type: ComponentClass<T>,
  _frame: number,
  parent: Node | null,
  _ready?: Ready<T>,
): T {
  const effect = animationPool.getAnimationNode(type) as T;
  effect.node.parent = parent;
  return effect;
}

/** Plays an effect on a node that is there already. */
export function playAnimByNode(
  _effect: string,
  _node: Node,
  _wrapMode?: number,
  _type?: ComponentClass,
  _ready?: AnimationCallback,
): void {}

/** Places an effect by its row. `useBase`: at the unit's place on its path or cell, wherever its node is. */
export function updateAnimation(
  _target: Target,
  _effect: EffectRow | string,
  _node: Node | Component,
  _useBase = true,
): void {}

/** The scale for a kind of unit; the given one unless that is 1. */
export function getEffectScale(
  _bid: number,
  _scales: readonly (readonly [bid: number, scale: number])[] | undefined,
  scale = 1,
): number {
  return scale;
}

/** Effects of one kind keep their drawing order until the battle ends. */
export function getEffectZOrder(effect: string): number {
  const orders = assetsMgr._effectZOrderDic;
  orders[effect] ??= assetsMgr._effectZOrder++;
  return orders[effect];
}
