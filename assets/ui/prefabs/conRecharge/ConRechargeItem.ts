/*
 * Lays out one row of the recharge list: a title, its rewards and a button for buying, claiming or
 * a finished state.
 */
import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { ConRechargeItemCP } from '../../../../src/features/market/conRecharge/ConRechargeItemCP';
import { button, i18n, label, line, row, title } from '../../kit';

const size = [170, 78] as const;
/**
 * All three buttons share this place and size, so they lie on top of each other unless two are
 * hidden. overBtn has no click, as it just shows a state.
 */
const at = [194, -2] as const;

export default row(
  { size: [588, 124], with: ConRechargeItemCP },
  {
    title: label(28, { align: 'left', width: 130, at: [-268, 0] }),
    items: line(
      { gap: 4, height: 100, at: [-26, 0], with: use(RewardRow, { cellScale: 0.85 }) },
      {},
    ),
    buyBtn: button(
      'violet',
      { size, at, weighty: true, click: 'buyItem' },
      { label: title(26, { width: 146, at: [0, 4] }) },
    ),
    gainBtn: button('green', { size, at, click: 'gainItem', text: i18n('UI_GIFT_CAN_RECIVE') }),
    overBtn: button('grey', { size, at, text: i18n('UI_GIFT_NOT_RECIVE') }),
  },
);
