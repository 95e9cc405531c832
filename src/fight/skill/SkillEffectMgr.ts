import type { Item, SC10223 } from '../../proto/ProtoMessages';
import { assetsMgr } from '../AssetMgr';
import { FightAnimEffect } from '../effect/FightAnimEffect';
import { isCard } from '../kinds';
import type { SkillRow, Unit } from '../types';
import { doSkillScript } from './dispatch';
import { doPreSkill, isUnitSpot, type Spot } from './firstStage';

type Target = Item<SC10223, 'tars'>;

/** Shows skills cast by the server. */
export class SkillEffectMgr {
  private static instance: SkillEffectMgr | null = null;

  static getInstance(): SkillEffectMgr {
    SkillEffectMgr.instance ??= new SkillEffectMgr();
    return SkillEffectMgr.instance;
  }

  /** Cast by a unit or from a cell. `preOnly`: shows only cast, flight and impact. */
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
    // If a message refers to a unit that has left, nothing is shown.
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

  /**
   * The part of a skill after its impact. Targets are those named by the server, or else found by
   * the caster.
   */
  doOtherSkill(caster: Spot | null, targets: readonly Spot[], skill: SkillRow): void {
    const named = targets.filter(isUnitSpot);
    // A monster that has just died here is still alive elsewhere, where its spell counts.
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

/** The unit, or, if a cell is given, its centre on the effects layer. */
function spotOf(uid: number, cell: number, realm: number): Spot | null {
  if (cell <= 0) return findUnit(uid);
  const panel = assetsMgr.getMapTypeNode(assetsMgr.getMapTypeByRealm(realm));
  const layer = assetsMgr.getMapNode()?.effectNode;
  return panel && layer ? layer.fromWorld(panel.getPanelPosByGridIndex(cell)) : null;
}

/** Includes dying units. */
function findUnit(uid: number): Unit | null {
  let found: Unit | null = null;
  assetsMgr.walkRoles((unit) => {
    // Skip cards, as their uid is a kind of plant.
    const isMeant = unit.getIsValid(false) && !isCard(unit) && unit.getData()?.getUid() === uid;
    if (isMeant) found = unit;
    return !isMeant;
  });
  return found;
}
