import type { Label, Sprite } from '../../../../engine';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

/** A price on a button: currencies show their picture, real money is named. */
export function showCost(icon: Sprite, label: Label, code: number, amount: number): void {
  const money = code === AssetVOCodeType.MONEY_CHARGE;
  icon.node.active = !money;
  if (!money) EDataUtil.setItemSpriteFrame(icon, code);
  const price = gameUtil.grouped(amount);
  label.text = money ? `${price} ${EDataUtil.getAssetDesc(code)}` : price;
}
