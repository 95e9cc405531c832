import { type Node, Sprite } from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';

/** Skins raise the critical damage, which has the picture of the attack. */
const ATTRIBUTE = 1;
const MILLIONTHS_PER_PERCENT = 10000;

/** Writes what a battlefield adds on the node for it, which hides when that is nothing. */
export function showSkinBonus(base: Node, bonus: number): void {
  base.active = bonus > 0;
  if (!bonus) return;
  const icon = base.find('attrIcon')?.getComponent(Sprite);
  if (icon) EDataUtil.setAttrSpriteFrame(icon, ATTRIBUTE, false);
  UIUtil.setText(base.find('baojiNum'), `+${bonus / MILLIONTHS_PER_PERCENT}%`);
}
