import { screen } from '../../engine';
import { Config } from '../Config';
import { UIUtil } from '../util/UIUtil';

/** So much stays free at the upper edge: what an island covers, and on each tall screen room for one. */
export function notch(): number {
  return Math.max(screen.covered, Config.hasFringe ? UIUtil.FringeNum : 0);
}
