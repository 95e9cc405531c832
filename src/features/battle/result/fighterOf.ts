import { assetsMgr, type MapType } from '../../../fight';

/** Who fought on a side, as the battle's beginning has told. Known also when its map never came to stand. */
export const fighterOf = (side: MapType) =>
  assetsMgr.fightRoleHeadData?.roles.find(
    ({ role_id }) => assetsMgr.getMapTypeById(role_id) === side,
  );
