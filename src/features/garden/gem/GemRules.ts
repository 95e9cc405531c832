/*
 * Registers the gem module's red point, tied to UPDATE_GEM and counting the gems that can be
 * raised.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { GemEvent } from './GemEvent';
import { GemModel } from './GemModel';

Setting.add(Mod.STAR, {
  redPoint: { on: [GemEvent.UPDATE_GEM], count: () => GemModel.getGemRedNum() },
});
