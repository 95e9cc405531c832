import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { ChestAction, ChestState } from '../../../dataEnum/ChestEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { EDataUtil } from '../../../util/EDataUtil';
import { ServerTime } from '../../../util/ServerTime';
import { RoleModel } from '../../account/role/RoleModel';
import { FightBoxController } from './FightBoxController';
import type { ChestSlot } from './FightBoxModel';

/** The price of opening a chest that would take this many seconds more. */
export function chestPrice(seconds: number): { item: number; amount: number } {
  const [unit, [item, amount]] = EDataUtil.getFightBoxStaticEdata('cost_del_time') ?? [1, [0, 0]];
  return { item, amount: Math.ceil(Math.max(0, seconds) / unit) * amount };
}

/** Seconds until the chest opens by itself, counted from the start of its unlocking. */
export const timeLeft = ({ chest_state, time }: ChestSlot): number =>
  chest_state === ChestState.UNLOCKING ? time - ServerTime.now : time;

/** Opens the chest at once if the player can pay for it. */
export function payChest(chest: ChestSlot): boolean {
  const { item, amount } = chestPrice(timeLeft(chest));
  const enough = Number(RoleModel.asset.getSubVal(item)) >= amount;
  if (enough) {
    FightBoxController.send16401(chest.chest_id, chest.chest_pos, ChestAction.OPEN_NOW);
  } else EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_FIGHT_BOX_OPEN_TIPS);
  return enough;
}
