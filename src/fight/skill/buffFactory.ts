import type { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import type { BaseBuffPlayer } from '../player/buffPlayer/BaseBuffPlayer';
import type { BuffRow, SkillRow, Unit } from '../types';

/** The player of a buff, bound to its unit. The first script picks the kind. */
export function getBuffPlayer(
  buff: BuffRow,
  skill: SkillRow,
  actor: Unit,
  owner: Unit,
  count = 1,
  flag: ActionFlagType | null = null,
): BaseBuffPlayer {
  const player = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_BASE_BUFF);
  player.setArgs(buff, skill, actor, count, buff.effective_times || Number.NaN, flag);
  player.setPlayRole(owner);
  return player;
}
