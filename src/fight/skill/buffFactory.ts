/*
 * Picks a player by the first value of a buff's first script, fills it with the buff's data and
 * then sets its owner. Later scripts have no say in the choice, but the whole row still reaches
 * the player. The two stop buffs share one player type and differ only in the flag set on it.
 */
import { ActionFlagType, BuffEnum } from '../../dataEnum/FightSkillEnum';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import type { BaseBuffPlayer } from '../player/buffPlayer/BaseBuffPlayer';
import type { BuffRow, SkillRow, Unit } from '../types';

/** Creates the player for a buff, attached to its unit. The first script determines its kind. */
export function getBuffPlayer(
  buff: BuffRow,
  skill: SkillRow,
  actor: Unit | null,
  owner: Unit,
  count = 1,
  flag: ActionFlagType | null = null,
): BaseBuffPlayer {
  // Without scripts this is undefined, which falls to the default case.
  const player = newPlayer(buff.scripts[0]?.[0]);
  // An effective_times of 0 or none is passed on as NaN.
  player.setArgs(buff, skill, actor, count, buff.effective_times || Number.NaN, flag);
  player.setPlayRole(owner);
  return player;
}

function newPlayer(script: BuffEnum | undefined): BaseBuffPlayer {
  switch (script) {
    case BuffEnum.BUFF_CHANGE_SHAPE:
      return assetsMgr.getPlayer(PoolType.TYPE_PLAYER_CHANGE_SHAPE_BUFF);
    case BuffEnum.BUFF_ELEMENT:
      return assetsMgr.getPlayer(PoolType.TYPE_PLAYER_ELEMENT_BUFF);
    case BuffEnum.BUFF_STOP_MOVE:
      return stopper(ActionFlagType.STOP_MOVE);
    case BuffEnum.BUFF_STOP_SKILL:
      return stopper(ActionFlagType.STOP_SKILL);
    case BuffEnum.BUFF_TYPE_CHANGE_HP:
      return assetsMgr.getPlayer(PoolType.TYPE_PLAYER_CHANGE_HP_BUFF);
    default:
      return assetsMgr.getPlayer(PoolType.TYPE_PLAYER_BASE_BUFF);
  }
}

function stopper(flag: ActionFlagType): BaseBuffPlayer {
  const player = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_STOP_ACTION_BUFF);
  player.setExt(flag);
  return player;
}
