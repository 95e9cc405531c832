/*
 * Ties the invitation feature to the model: it is open while a reward is unclaimed, and its red
 * point counts the rewards ready to claim.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { XYXEvent } from './XYXEvent';
import { XYXModel } from './XYXModel';

const on = [XYXEvent.INVITE_DATA_UPDATE, XYXEvent.INVITE_STATUS_UPDATE];

/** Other platforms have no invitations: there the feature stays closed. */
Setting.add(Mod.INVITE_FRIEND, { open: { on, check: () => XYXModel.inviteVisible() } });
Setting.add(Mod.INVITE_FRIEND, {
  onWechat: true,
  redPoint: { on, count: () => XYXModel.getInviteRPNum() },
});
