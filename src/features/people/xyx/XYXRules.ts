import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { XYXEvent } from './XYXEvent';
import { XYXModel } from './XYXModel';

const on = [XYXEvent.INVITE_DATA_UPDATE, XYXEvent.INVITE_STATUS_UPDATE];

Setting.add(Mod.INVITE_FRIEND, {
  onWechat: true,
  open: { on, check: () => XYXModel.inviteVisible() },
  redPoint: { on, count: () => XYXModel.getInviteRPNum() },
});
