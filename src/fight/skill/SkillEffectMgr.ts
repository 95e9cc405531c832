import type { Item, SC10223 } from '../../proto/ProtoMessages';
import { assetsMgr } from '../AssetMgr';
import { FightAnimEffect } from '../effect/FightAnimEffect';
import { isCard } from '../kinds';
import type { SkillRow, Unit } from '../types';
import { doSkillScript } from './dispatch';
import { doPreSkill, isUnitSpot, type Spot } from './firstStage';

type Target = Item<SC10223, 'tars'>;

/** Shows the skills that the server casts. */
export class SkillEffectMgr {
  private static instance: SkillEffectMgr | null = null;

  static getInstance(): SkillEffectMgr {
    SkillEffectMgr.instance ??= new SkillEffectMgr();
    return SkillEffectMgr.instance;
  }

  /** By a unit, or from a cell. `preOnly`: no more than cast, flight and impact. */
  doSkill(
    skillId: number,
    casterUid: number,
    targets: readonly Target[],
    casterCell = 0,
    casterRealm = 0,
    preOnly = false,
  ): void {
    const skill = assetsMgr.getSkillData(skillId);
    if (!skill || !assetsMgr.getMapNode()) return;
    const caster = spotOf(casterUid, casterCell, casterRealm);
    const spots = targets.flatMap(({ tid, grid_id, realm }) => spotOf(tid, grid_id, realm) ?? []);
    // A notice that names somebody who has left shows nothing.
    if (spots.length < targets.length || (casterUid && !caster)) return;
    if (caster || spots.length > 0) this._doSkill(caster, [...new Set(spots)], skill, preOnly);
  }

  private _doSkill(caster: Spot | null, given: Spot[], skill: SkillRow, preOnly: boolean): void {
    if (preOnly) {
      doPreSkill(caster, given, skill);
      return;
    }
    let targets: readonly Spot[] = given;
    if (skill.fly_time2 && !skill.fly_time) {
      const chooses = given.length === 0 && isUnitSpot(caster);
      if (chooses) targets = assetsMgr.getSkillTargets(skill, caster) ?? [];
      doPreSkill(caster, targets, skill);
    }
    this.doOtherSkill(caster, targets, skill);
  }

  /** What a skill does after its impact: to whom the server has named, or else to whom its caster finds. */
  doOtherSkill(caster: Spot | null, targets: readonly Spot[], skill: SkillRow): void {
    const named = targets.filter(isUnitSpot);
    // Who has just died here lives elsewhere, where his spell counts.
    const casts = isUnitSpot(caster) && (named.length > 0 || caster.getIsValid());
    if (skill.script?.length && casts) {
      const hit = named.length > 0 ? named : caster.getTargetRoles(skill);
      doSkillScript(skill, { caster, targets: hit, atOnce: true, silent: true });
      caster.playSkillSound(skill);
      return;
    }
    if (skill.fly_time) return;
    const impact = assetsMgr.getFightTypeRes(skill.res);
    const layer = assetsMgr.getMapNode()?.effectNode ?? null;
    for (const target of targets) {
      const isUnit = isUnitSpot(target);
      if (isUnit && !target.getIsValid()) continue;
      if (isUnit) target.doBornAnim();
      const at = isUnit ? target.getOriginalPos() : target;
      if (impact) assetsMgr.playAnimationOnce(at, impact, FightAnimEffect, layer);
    }
  }
}

/** The middle of a cell, on the layer of the effects, or without a cell a unit. */
function spotOf(uid: number, cell: number, realm: number): Spot | null {
  if (cell <= 0) return findUnit(uid);
  const panel = assetsMgr.getMapTypeNode(assetsMgr.getMapTypeByRealm(realm));
  const layer = assetsMgr.getMapNode()?.effectNode;
  return panel && layer ? layer.fromWorld(panel.getPanelPosByGridIndex(cell)) : null;
}

/** The dying are found, too. */
function findUnit(uid: number): Unit | null {
  let found: Unit | null = null;
  assetsMgr.walkRoles((unit) => {
    // A card's uid is its kind of plant.
    const isMeant = unit.getIsValid(false) && !isCard(unit) && unit.getData()?.getUid() === uid;
    if (isMeant) found = unit;
    return !isMeant;
  });
  return found;
}
