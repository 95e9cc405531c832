import type { Label, Sprite } from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';

/** The first three places have a medal, which includes the number. */
export function showPlace(place: number, number: Label, badge: Sprite): void {
  const medal = place >= 1 && place <= 3 ? place : '';
  number.text = medal ? '' : String(place);
  EDataUtil.setSpriteFrame(badge, `ui/atlas/rank/rankBg${medal}`);
}
