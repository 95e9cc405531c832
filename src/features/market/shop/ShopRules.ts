/*
 * Registers a red point for the main shop, listing the shop and asset events it depends on. Its
 * count is the shop model's answer about free goods turned into a number, so true becomes 1.
 */
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { RoleEvent } from '../../account/role/RoleEvent';
import { ModRPURL } from '../../common/unlocks/ModEnum';
import { Setting } from '../../common/unlocks/Setting';
import { ShopEvent } from './ShopEvent';
import { ShopModel } from './ShopModel';

const { UPDATE_SHOPREAD, UPDATE_FREE_SHOP, UPDATE_FREE_SHOP_TIME } = ShopEvent;

Setting.add(Mod.MAIN_SHOP, {
  redPoint: {
    on: [UPDATE_SHOPREAD, UPDATE_FREE_SHOP, UPDATE_FREE_SHOP_TIME, RoleEvent.UPDATE_ASSET],
    count: () => Number(ShopModel.isFreeGoods()),
    url: ModRPURL.Red4,
    desc: langEnum.UI_SHOP_FREERED,
  },
});
