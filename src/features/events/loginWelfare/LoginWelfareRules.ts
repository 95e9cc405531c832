/*
 * Registers the login rewards with the unlock settings: the entry's visibility and its red-dot
 * count are each tied to the model event that refreshes them.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { LoginWelfareEvent } from './LoginWelfareEvent';
import { LoginWelfareModel } from './LoginWelfareModel';

const { UPDATE_LOGINWELFAREINFO, UPDATERED } = LoginWelfareEvent;

Setting.add(Mod.LGOIN_WELFARE, {
  open: { on: [UPDATE_LOGINWELFAREINFO], check: () => LoginWelfareModel.checkVisible() },
  redPoint: { on: [UPDATERED], count: () => LoginWelfareModel.getRedNum(), turn: 50 },
});
