/*
 * Registers, for both pack channels, when the feature is open and when its arrival is announced,
 * as judged by PushGiftModel.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { PushGiftEvent } from './PushGiftEvent';
import { PushGiftModel } from './PushGiftModel';

const { UPDATE_GIFTS, ADD_GIFT, REMOVE_GIFT } = PushGiftEvent;

for (const channel of [Mod.PUSH_GIFT, Mod.PUSH_GIFT2] as const) {
  Setting.add(channel, {
    open: {
      on: [UPDATE_GIFTS, ADD_GIFT, REMOVE_GIFT],
      // Also stores the current pack's end time, which until reads, so the check has to come
      // first.
      check: () => PushGiftModel.checkVisible(channel),
      until: () => PushGiftModel.getTime(channel),
    },
    arrival: { on: [UPDATE_GIFTS], check: () => PushGiftModel.showOpen(channel) },
  });
}
