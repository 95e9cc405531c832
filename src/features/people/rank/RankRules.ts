/*
 * Importing this module registers the ranking's red point, recounted from RankModel on
 * Rank_Red_Data.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';
import { RankEvent } from './RankEvent';
import { RankModel } from './RankModel';

Setting.add(Mod.RANK, {
  redPoint: { on: [RankEvent.Rank_Red_Data], count: () => RankModel.getIsGet() },
});
