/*
 * Registers the red point of the union tab as soon as it is loaded: the listed events tell when
 * the number may have changed, and `UnionModel.getRPNum` supplies it.
 */
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { RoleEvent } from '../../account/role/RoleEvent';
import { Setting } from '../../common/unlocks/Setting';
import { ShopEvent } from '../../market/shop/ShopEvent';
import { UnionEvent } from './UnionEnum';
import { UnionModel } from './UnionModel';

/** The tab of the union. */
Setting.add(Mod.UNION, {
  redPoint: {
    on: [
      UnionEvent.UNION_UPDATE,
      UnionEvent.UNION_CHANGE,
      UnionEvent.POST_UPDATE,
      UnionEvent.ADD_UNION_APPLY,
      UnionEvent.REMOVE_UNION_APPLY,
      UnionEvent.CLEAR_UNION_APPLY,
      UnionEvent.UNION_BUILD_UPDATE,
      ShopEvent.UPDATE_SHOP,
      RoleEvent.UPDATE_ASSET,
    ],
    // Whatever else `getRPNum` comes to depend on needs its event in `on`, or the badge would stay
    // old.
    count: () => UnionModel.getRPNum(),
  },
});
