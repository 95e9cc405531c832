import { Vec2 } from '../../../engine';
import type { Point } from '../../util/layout/place';
import { assetsMgr } from '../AssetMgr';
import { FightAnimEffect } from '../effect/FightAnimEffect';
import { playFollowing } from '../effect/playFollowing';
import type { SkillRow, Unit } from '../types';

/** A unit, or the centre of a cell on the effects layer. */
export type Spot = Unit | Point;

export const isUnitSpot = (spot: Spot | null): spot is Unit => spot !== null && 'getData' in spot;

const pointOf = (spot: Spot): Point => (isUnitSpot(spot) ? spot.getOriginalPos() : spot);

/** Shows the first stages of a skill: cast, warning, flight and impact. */
export function doPreSkill(caster: Spot | null, targets: readonly Spot[], skill: SkillRow): void {
  const layer = assetsMgr.getMapNode()?.effectNode;
  if (!layer) return;
  const start = caster ? pointOf(caster) : new Vec2();
  const cast = assetsMgr.getFightTypeRes(skill.magic_res);
  if (caster && cast) showCast(caster, start, cast);
  const warning = assetsMgr.getFightTypeRes(skill.warning_res);
  const flying = assetsMgr.getFightTypeRes(skill.fly_res);
  const impact = assetsMgr.getFightTypeRes(skill.res);
  for (const target of targets.toReversed()) {
    const end = pointOf(target);
    if (warning && isUnitSpot(target)) playFollowing(target, warning);
    else if (warning) assetsMgr.playAnimationOnce(end, warning, FightAnimEffect, layer);
    const ms = getFlyTime(skill, start, target);
    if (flying) fly(skill, flying, start, target, ms);
    else if (!impact) continue;
    else if (ms <= 0) assetsMgr.playAnimationOnce(end, impact, FightAnimEffect, layer);
    else if (isUnitSpot(target)) target.playEffect(impact, ms / 1000);
  }
}

/** Each kind of effect plays only once at a time on a cell. */
function showCast(caster: Spot, at: Point, effect: string): void {
  const layer = assetsMgr.getMapNode()?.effectNode ?? null;
  const side = isUnitSpot(caster) ? caster.getMapType() : Number.NaN;
  const cell = isUnitSpot(caster) ? caster.getMapGridIndex() : -1;
  const isCounted = cell >= 0;
  if (isCounted && assetsMgr.getGridEffectCount(side, cell, effect) > 0) return;
  const shown = assetsMgr.playAnimationOnce(at, effect, FightAnimEffect, layer);
  const { id, parent } = shown.node;
  // If it couldn't be played, it has already been returned to its pool.
  if (!isCounted || !parent) return;
  assetsMgr.addGridEffect(side, cell, effect, id);
  shown.whenOver = () => assetsMgr.delGridEffect(side, cell, effect, id);
}

/** Starts an effect that flies to the target and ends in the impact. */
function fly(skill: SkillRow, effect: string, start: Point, target: Spot, ms: number): void {
  const layer = assetsMgr.getMapNode()?.effectNode ?? null;
  const [x, y, angle] = skill.fly_offset ?? [0, 0, 0];
  const from = { x: start.x + x, y: start.y + y };
  const end = pointOf(target);
  const flight = assetsMgr.playAnimationLoop(null, effect, FightAnimEffect, layer);
  flight.node.setPosition(from.x, from.y);
  flight.node.angle = skill.fly_res_dir ? turnTowards(from, end) : angle;
  const impact = assetsMgr.getFightTypeRes(skill.res);
  flight.flyTo(end, ms, impact, isUnitSpot(target) ? target : null);
}

/** In degrees, for a picture that points down. */
function turnTowards(from: Point, to: Point): number {
  const degrees = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI + 90;
  return degrees > 180 ? degrees - 360 : degrees;
}

/** Flight time of the skill in ms. */
export function getFlyTime(skill: SkillRow, from: Spot, to: Spot): number {
  const time = skill.fly_time || skill.fly_time2 || 0;
  if (!(Number(skill.fly_by_speed) > 0 && time > 0)) return time;
  for (const spot of [from, to]) if (isUnitSpot(spot) && !spot.getIsValid(false)) return time;
  const start = pointOf(from);
  const end = pointOf(to);
  return (Math.hypot(end.x - start.x, end.y - start.y) / time) * 1000;
}
