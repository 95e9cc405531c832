import { ActionFlagType, SkillEnum } from '../../../dataEnum/FightSkillEnum';
import type { SkillArguments } from '../../../dataEnum/scriptArguments';
import { PoolType } from '../../../util/PoolType';
import { assetsMgr } from '../../AssetMgr';
import { isMonster, isUnit } from '../../kinds';
import type { LinkLightPlayer } from '../../player/LinkLightPlayer';
import type { Monster, Run, Scripts, Unit } from '../../types';
import { casterValue, hurt } from '../hurt';
import { follower } from '../walks';

const { LIGHT_RECT, LIGHT_LINK_FLAG } = ActionFlagType;

type Chain = SkillArguments[SkillEnum.SKILL_LINK];
/** Hits a monster and those behind it, each for its own share. Returns the next one. */
type Link = (start: Monster, chain: Chain, limit?: number) => Monster | null;

/** Runs chains from monster to monster that share a set of beams. */
function linkAll(run: Run, from: (target: Monster, link: Link, level: number) => void): void {
  const { caster, targets } = run;
  if (!isUnit(caster) || !caster.getIsValid()) return;
  const beams = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_LINK_LIGHT);
  beams.setLinkArgs(run.skill);
  const link: Link = (start, [code, ...shares], limit = shares.length) => {
    let monster: Monster | null = start;
    for (const share of shares.slice(0, limit)) {
      if (!monster?.getIsValid()) return null;
      hurt(monster, run, casterValue(run, code, share));
      join(caster, monster, run, beams);
      monster = follower(monster);
    }
    return monster;
  };
  for (const target of targets) if (isMonster(target)) from(target, link, caster.getLev());
  caster.addPlayer(beams);
}

/** Makes the monster glow and connects it to the others, only once however many chains reach it. */
function join(caster: Unit, monster: Monster, { skill }: Run, beams: LinkLightPlayer): void {
  if (!monster.getIsValid() || !caster.checkSameMapType(monster)) return;
  if (!monster.isActionFlagOn(LIGHT_RECT)) {
    monster.onActionFlag(LIGHT_RECT);
    const light = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_LINK_RECT);
    light.setLightArgs(skill);
    monster.addPlayer(light);
  }
  if (!monster.isActionFlagOn(LIGHT_LINK_FLAG)) {
    monster.onActionFlag(LIGHT_LINK_FLAG);
    beams.addLinkRole(monster);
  }
}

/** Chains from monster to monster. */
export const links = {
  [SkillEnum.SKILL_LINK](run, chain) {
    linkAll(run, (target, link) => link(target, chain));
  },

  [SkillEnum.SKILL_LEV_ATK](run, chain) {
    linkAll(run, (target, link, level) => link(target, chain, level));
  },

  [SkillEnum.SKILL_LEV_ATK_EXT](run, [first, length, then]) {
    linkAll(run, (target, link, level) => {
      const next = link(target, first, level);
      if (next) link(next, then, length);
    });
  },
} satisfies Scripts;
