/*
 * Registers the red point for line-ups, tied to two plant events and counting the battle guide's
 * news from LineUpModel.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { PlantEvent } from '../plant/PlantEvent';
import { LineUpModel } from './LineUpModel';

const { Group_Red, combGuidRed } = PlantEvent;

Setting.add(Mod.EDU_COMB, {
  redPoint: { on: [Group_Red, combGuidRed], count: () => LineUpModel.getCombRPNum() },
});
