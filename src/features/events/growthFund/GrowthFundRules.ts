/*
 * Registers the fund's visibility check and red-point count for every fund event but the selection
 * of a day; the count also follows the assets, because open days depend on trophies.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { RoleEvent } from '../../account/role/RoleEvent';
import { Setting } from '../../common/unlocks/Setting';
import { GrowthFundEvent } from './GrowthFundEvent';
import { GrowthFundModel } from './GrowthFundModel';

const changes = Object.values(GrowthFundEvent).filter(
  (name) => name !== GrowthFundEvent.SELECT_DAY,
);

Setting.add(Mod.GROWTH_FUND, {
  open: { on: changes, check: () => GrowthFundModel.checkVisible() },
  redPoint: {
    on: [...changes, RoleEvent.INIT_ASSET],
    count: () => GrowthFundModel.getRP(),
    turn: 60,
  },
});
