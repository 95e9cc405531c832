import { type Node, Sprite } from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';

/** Skins raise critical damage, which uses the attack's icon. */
const ATTRIBUTE = 1;
const MILLIONTHS_PER_PERCENT = 10000;

/** Writes a battlefield's bonus on its node, or hides the node if there is none. */
export function showSkinBonus(base: Node, bonus: number): void {
  base.active = bonus > 0;
  if (!bonus) return;
  const icon = base.find('attrIcon')?.getComponent(Sprite);
  if (icon) EDataUtil.setAttrSpriteFrame(icon, ATTRIBUTE, false);
  UIUtil.setText(base.find('baojiNum'), `+${bonus / MILLIONTHS_PER_PERCENT}%`);
}
