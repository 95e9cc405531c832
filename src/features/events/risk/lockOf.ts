import { EDataUtil } from '../../../util/EDataUtil';
import { RoleModel } from '../../account/role/RoleModel';

/** The trophies that a level still needs to open; 0 when it is open. */
export function lockOf(level: number): number {
  const { score_lock = 0 } = EDataUtil.getRiskData(level) ?? {};
  return RoleModel.asset.max_score < score_lock ? score_lock : 0;
}
