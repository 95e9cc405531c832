import { call, type NodeSpec } from '../../engine';
import { FossilChestListCP } from '../../src/features/garden/fossil/FossilChestListCP';
import { button, i18n, line, pill, plate, signButton, title } from './kit';

const panel = (method: string) =>
  call(method, { on: 'fossilDeck', component: 'FossilChestListCP' });

/** The evolution chests on the plant page, in the deck's place. */
export const fossilDeck: NodeSpec = plate(
  'box',
  { size: [700, 372], with: FossilChestListCP },
  {
    title: title(30, {
      text: i18n('UI_FOSSIL_BOX_NAME'),
      align: 'left',
      at: [-322, 142],
      width: 240,
    }),
    keyNum: pill('ui/icons/item/chestKey', { size: [130, 46], at: [-8, 142] }),
    giftBtn: button(
      'gold',
      { size: [180, 66], at: [162, 142], click: panel('clickGiftBtn') },
      { label: title(24, { text: i18n('UI_FOSSIL_GIFT_BTN_NAME'), width: 156 }) },
    ),
    ruleBtn: signButton('help', { at: [300, 142], click: panel('clickRuleBtn') }),
    items: line({ gap: 12, height: 250, at: [0, -34] }),
  },
);
