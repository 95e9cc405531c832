/*
 * Lays out a panel with a count of keys, a rule button and a gift shelf that hangs below its edge.
 * The row `items` has no children here, and both taps go to the FossilChestListCP on the panel
 * itself.
 */
import { call, type NodeSpec } from '../../engine';
import { FossilChestListCP } from '../../src/features/garden/fossil/FossilChestListCP';
import { i18n, label, line, pill, plate, press, signButton, sprite } from './kit';
import { onward, shelf } from './plantPage';

/**
 * The path is fixed, so the panel has to be placed under the name `fossilDeck` for its taps to
 * arrive.
 */
const panel = (method: string) =>
  call(method, { on: 'fossilDeck', component: 'FossilChestListCP' });

/** The evolution chests on the plant page, in place of the deck. */
export const fossilDeck: NodeSpec = plate(
  'box',
  { size: [700, 278], with: FossilChestListCP },
  {
    keyNum: pill('ui/icons/item/chestKey', { size: [130, 46], at: [182, 92] }),
    // Next to the gems, below the panel.
    giftBtn: shelf(
      { at: [178, -192], with: press(panel('clickGiftBtn')) },
      {
        icon: sprite('ui/atlas/main/gift', { size: [38, 38], at: [-138, 0] }),
        label: label(24, {
          text: i18n('UI_FOSSIL_GIFT_BTN_NAME'),
          align: 'left',
          at: [-108, 0],
          width: 220,
        }),
        arrow: onward,
      },
    ),
    ruleBtn: signButton('help', { at: [296, 94], click: panel('clickRuleBtn') }),
    items: line({ gap: 8, height: 176, at: [0, -36] }),
  },
);
