import { screen } from '../../engine';
import { Config } from '../Config';
import { UIUtil } from '../util/UIUtil';

/** Height to keep free at the top edge: the area covered by a notch, and on all tall screens room for one. */
export function notch(): number {
  return Math.max(screen.covered, Config.hasFringe ? UIUtil.FringeNum : 0);
}
