import { assetsMgr, type MapType } from '../../../fight';

/** Who fought on a side, as announced at the start. Known even if the map never appeared. */
export const fighterOf = (side: MapType) =>
  assetsMgr.fightRoleHeadData?.roles.find(
    ({ role_id }) => assetsMgr.getMapTypeById(role_id) === side,
  );
