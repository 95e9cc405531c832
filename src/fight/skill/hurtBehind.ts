/*
 * Reads a damage value and a radius from the skill's script and passes both to `walkTailHurt`,
 * which starts with the monster after the target, so the target itself takes no damage here.
 */
import { SkillEnum } from '../../dataEnum/FightSkillEnum';
import { assetsMgr } from '../AssetMgr';
import { playFollowing } from '../effect/playFollowing';
import { SHOWS_OFF } from './flags';
import type { Hit } from './Hit';
import { _getActionTypeScripts } from './scriptArgs';
import { plainCounts } from './specialSkills';
import { walkTailHurt } from './walks';

/** With `SHOWS_OFF`, plants also damage the monsters behind the target: the more such plants, the further. */
export function hurtBehind({ caster, target, skill }: Hit): void {
  const show = _getActionTypeScripts(caster, SHOWS_OFF, SkillEnum.SKILL_FLAG_INC, skill);
  if (!show) return;
  const [, code, counts, behind, , effect, scales] = show;
  const plants = assetsMgr.getSpecialSkillScriptRoles(caster, SkillEnum.SKILL_FLAG_INC);
  // With counts [2, 4], four plants give place 1; three aren't listed, so -1 becomes 0 and the
  // first reach and scale apply.
  const place = Math.max(plainCounts(counts).indexOf(plants?.length ?? 0), 0);
  const damage = caster.getAttrSub(code);
  const reach = behind[place] || behind[0];
  if (!damage || !reach) return;
  const shown = playFollowing(target, effect);
  if (shown && effect) {
    shown.node.setScale(scales?.[place] ?? 1);
    shown.node.z = assetsMgr.getEffectZOrder(effect);
  }
  walkTailHurt(target, { caster, skill }, damage, reach);
}
