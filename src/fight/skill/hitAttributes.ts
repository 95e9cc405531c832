import { ActionFlagType, SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { SkillArguments } from '../../dataEnum/scriptArguments';
import { assetsMgr } from '../AssetMgr';
import { playFollowing } from '../effect/playFollowing';
import { RunAttrType } from '../enums';
import { unitType } from '../kinds';
import type { Monster, SkillRow, Unit } from '../types';
import { ratioFixVal, ratioValue } from './scaling';
import { _getActionTypeScripts, getSkillDataScript } from './scriptArgs';
import { walkTailHurt } from './walks';

const { SKILL_FLAG_INC, SKILL_OVER_ATTR, SKILL_DOUBLE, SKILL_DOUBLE_EXT } = SkillEnum;
const { USE_SKILL_1024, USE_SKILL_1004, USE_SKILL_1063 } = ActionFlagType;

/** Gives the caster the values that hold for this hit alone. */
export function _fixSkillAttr(caster: Unit, target: Monster, skill: SkillRow): void {
  const show = _getActionTypeScripts(caster, USE_SKILL_1024, SKILL_FLAG_INC, skill);
  if (show) {
    growByHits(caster, target, show[0]);
    if (!reachBehind(caster, target, skill, show)) return;
  }
  countVictims(caster, target, getSkillDataScript(skill, SKILL_OVER_ATTR));
}

type Show = SkillArguments[SkillEnum.SKILL_FLAG_INC];

/** Each so many hits on the same monster add to some attributes. */
function growByHits(caster: Unit, target: Monster, [periods, ...growth]: Show[0]): void {
  const kind = assetsMgr.getFightType();
  const hits = periods.find(([of]) => of === kind)?.[1];
  if (!hits) return;
  const steps = Math.floor(caster.getUidHurtCount(target.getData()?.getUid() ?? 0) / hits);
  if (steps <= 0) return;
  for (const [code, step] of growth) {
    const own = caster.getAttrSub(code, 0, true);
    caster.changeRunAttr(code, ratioFixVal(own, steps * step, code));
  }
}

/** Hurts those behind the target: the more plants of its kind, the further. False without such damage. */
function reachBehind(caster: Unit, target: Monster, skill: SkillRow, show: Show): boolean {
  const [, code, counts, behind, , effect, scales] = show;
  const damage = caster.getAttrSub(code);
  if (damage === 0) return false;
  const plants = assetsMgr.getSpecialSkillScriptRoles(caster, SKILL_FLAG_INC)?.length ?? 0;
  const place = Math.max(plainCounts(counts).indexOf(plants), 0);
  const reach = behind[place] || behind[0];
  if (!reach) return true;
  const shown = playFollowing(target, effect);
  if (shown && effect) {
    shown.node.setScale(scales?.[place] ?? 1);
    shown.node.z = assetsMgr.getEffectZOrder(effect);
  }
  walkTailHurt(target, { caster, skill }, damage, reach);
  return true;
}

/** The counts stand alone, or before the kinds of neighbours. */
export function plainCounts(counts: Show[2]): readonly number[] {
  const [first] = counts;
  return typeof first === 'object' ? first : (counts as readonly number[]);
}

/** The monsters that the side has hit by this skill add to an attribute. */
function countVictims(
  caster: Unit,
  target: Monster,
  rows: SkillArguments[SkillEnum.SKILL_OVER_ATTR] | null,
): void {
  const side = assetsMgr.getCharacterData(caster.getMapType());
  const uid = target.getData()?.getUid();
  if (!rows || !side || uid === undefined) return;
  const victims = side.addSkillHurtUid(SKILL_OVER_ATTR, uid);
  const kind = assetsMgr.getFightType();
  const row = rows.find(([of]) => of === kind);
  if (!row) return;
  const [, code, value, hits] = row;
  caster.setRunAttrVal(code, Math.floor(victims / hits) * value, RunAttrType.CALC_HURT);
}

/** What a flag on the target adds to a hit; that uses the flag up. */
export function _calcNormalExtHurt(
  _caster: Unit,
  target: Monster,
  skill: SkillRow,
  hurt: number,
): number {
  const doubled = _getActionTypeScripts(target, USE_SKILL_1004, SKILL_DOUBLE, skill);
  if (doubled) {
    target.offActionFlag(USE_SKILL_1004);
    return doubled.includes(unitType(target)) ? hurt : 0;
  }
  const more = _getActionTypeScripts(target, USE_SKILL_1063, SKILL_DOUBLE_EXT, skill);
  if (!more) return 0;
  target.offActionFlag(USE_SKILL_1063);
  const row = more.find(([type]) => type === unitType(target));
  return row ? Number(ratioValue(hurt, row[1])) : 0;
}
