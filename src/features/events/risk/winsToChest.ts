import { EDataUtil } from '../../../util/EDataUtil';
import { RiskModel } from './RiskModel';

/** How many levels must be won before the next chest; 0 when none is left. */
export function winsToChest(): number {
  const next = RiskModel.getLastIndex();
  for (let level = next; EDataUtil.getRiskData(level); level++) {
    if (EDataUtil.getRiskData(level)?.drop_view?.length) return level - next + 1;
  }
  return 0;
}
