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
    const cells = targets.filter(({ grid_id }) => grid_id > 0);
    const spots: Spot[] = cells.flatMap(({ grid_id, realm }) => spotOf(grid_id, realm) ?? []);
    const aims = new Set(targets.flatMap(({ grid_id, tid }) => (grid_id > 0 ? [] : tid)));
    const casterSpot = casterCell > 0 ? spotOf(casterCell, casterRealm) : null;
    const wanted = new Set(aims);
    if (casterUid && !casterSpot) wanted.add(casterUid);
    const units = findUnits(wanted);
    // A notice that names somebody who has left shows nothing.
    if (units.size < wanted.size || spots.length < cells.length) return;
    for (const [uid, unit] of units) if (aims.has(uid)) spots.push(unit);
    const caster = casterSpot ?? units.get(casterUid) ?? null;
    if (caster || spots.length > 0) this._doSkill(caster, spots, skill, preOnly);
  }

  private _doSkill(caster: Spot | null, given: Spot[], skill: SkillRow, preOnly: boolean): void {
    let targets: readonly Spot[] = given;
    if (!preOnly && skill.fly_time2 && !skill.fly_time) {
      const chooses = targets.length === 0 && isUnitSpot(caster);
      if (chooses) targets = assetsMgr.getSkillTargets(skill, caster) ?? [];
    }
    if (preOnly || (skill.fly_time2 && !skill.fly_time)) doPreSkill(caster, targets, skill);
    if (!preOnly) this.doOtherSkill(caster, targets, skill);
  }

  /** What a skill shows after its impact. */
  doOtherSkill(caster: Spot | null, targets: readonly Spot[], skill: SkillRow): void {
    if (skill.script?.length && isUnitSpot(caster) && caster.getIsValid()) {
      doSkillScript(null, caster, skill, caster.getTargetRoles(skill), false, false);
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

/** The middle of a cell, on the layer of the effects. */
function spotOf(cell: number, realm: number): Spot | null {
  const panel = assetsMgr.getMapTypeNode(assetsMgr.getMapTypeByRealm(realm));
  const layer = assetsMgr.getMapNode()?.effectNode;
  return panel && layer ? layer.fromWorld(panel.getPanelPosByGridIndex(cell)) : null;
}

/** The units by their uids, the dying included. */
function findUnits(uids: ReadonlySet<number>): Map<number, Unit> {
  const found = new Map<number, Unit>();
  assetsMgr.walkRoles((unit) => {
    const uid = unit.getIsValid(false) ? unit.getData()?.getUid() : undefined;
    // A card's uid is its kind of plant.
    const isWanted = uid !== undefined && uids.has(uid) && !found.has(uid) && !isCard(unit);
    if (isWanted) found.set(uid, unit);
    return found.size < uids.size;
  });
  return found;
}
