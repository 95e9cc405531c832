import { SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { SkillArguments } from '../../dataEnum/scriptArguments';
import { ATTR_RATIO, AttrVO } from '../../proto/ProtoVO';
import { assetsMgr } from '../AssetMgr';
import type { Code, Monster, SkillRow, Unit } from '../types';
import { SHOWS_OFF } from './flags';
import type { Extra } from './Hit';
import { _getActionTypeScripts, getSkillDataScript } from './scriptArgs';

const { SKILL_FLAG_INC, SKILL_OVER_ATTR } = SkillEnum;

const NOTHING: Extra = new Map();

/** Additions to the caster's attributes that depend on earlier hits, for this hit only. */
export function _fixSkillAttr(caster: Unit, target: Monster, skill: SkillRow): Extra {
  const show = _getActionTypeScripts(caster, SHOWS_OFF, SKILL_FLAG_INC, skill);
  const victims = getSkillDataScript(skill, SKILL_OVER_ATTR);
  if (!show && !victims) return NOTHING;
  const extra = new Map<Code, number>();
  if (show) growByHits(extra, caster, target, show[0]);
  if (victims) growByVictims(extra, caster, target, victims);
  return extra;
}

/** For every so many hits on the same monster, some attributes grow by a share. */
function growByHits(
  extra: Map<Code, number>,
  caster: Unit,
  target: Monster,
  [periods, ...growth]: SkillArguments[SkillEnum.SKILL_FLAG_INC][0],
): void {
  const kind = assetsMgr.getFightType();
  const hits = periods.find(([of]) => of === kind)?.[1];
  if (!hits) return;
  const steps = Math.floor(caster.getUidHurtCount(target.getData()?.getUid() ?? 0) / hits);
  for (const [code, step] of growth)
    extra.set(code, caster.getAttrSub(code, 0, true) * steps * step);
}

/** Likewise, an attribute grows with the number of monsters hit by this skill of the side. */
function growByVictims(
  extra: Map<Code, number>,
  caster: Unit,
  target: Monster,
  rows: SkillArguments[SkillEnum.SKILL_OVER_ATTR],
): void {
  const side = assetsMgr.getCharacterData(caster.getMapType());
  const uid = target.getData()?.getUid();
  if (!side || uid === undefined) return;
  const victims = side.addSkillHurtUid(SKILL_OVER_ATTR, uid);
  const kind = assetsMgr.getFightType();
  const row = rows.find(([of]) => of === kind);
  if (!row) return;
  const [, code, value, hits, most = Number.POSITIVE_INFINITY] = row;
  const grown = Math.min(Math.floor(victims / hits) * value, most);
  extra.set(code, AttrVO.isPermillage(code) ? grown / ATTR_RATIO : grown);
}
