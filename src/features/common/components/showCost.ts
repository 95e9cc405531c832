import type { Label, Sprite } from '../../../../engine';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';

/** A price on a button: currencies show their picture, real money is named. */
export function showCost(icon: Sprite, label: Label, code: number, amount: number): void {
  const money = code === AssetVOCodeType.MONEY_CHARGE;
  icon.node.active = !money;
  if (!money) EDataUtil.setItemSpriteFrame(icon, code);
  label.text = money ? `${amount} ${EDataUtil.getAssetDesc(code)}` : String(amount);
}
