/*
 * Gives the wheel's module a red point once its data is there and no draw has been made, rechecked
 * on two events.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { DialEvent } from './DialEvent';
import { DialModel } from './DialModel';

/** The day's first spin is free. */
Setting.add(Mod.DIAL, {
  redPoint: {
    on: [DialEvent.DIAL_UPDATE_DATA, DialEvent.DIAL_LUCKY_UPDATE],
    count: () => !!DialModel.getDialData() && DialModel.getDialCnt() === 0,
  },
});
