/*
 * Stacks a tier's emblem and name, a caption, one reward and a button whose text is filled in at
 * run time.
 */
import { IntegralTipView } from '../../../../src/features/events/integral/IntegralTipView';
import { button, column, i18n, label, line, node, sprite, title } from '../../kit';

/**
 * The empty `item` node has a size of its own, so the column keeps room for the reward before it
 * is added.
 */
export default column(
  { width: 520, gap: 20, with: IntegralTipView },
  {
    tier: line(
      { gap: 24, height: 120 },
      {
        inteSp: sprite('', { size: [116, 116] }),
        names: column(
          { width: 300, gap: 10 },
          { inteName: title(38, { width: 300 }), inteNameBg: sprite('') },
        ),
      },
    ),
    desc: label(24, { text: i18n('UI_INTE_AWARD_PREVIEW'), width: 480 }),
    item: node({ size: [230, 210] }),
    btnNode: button('green', { size: [280, 96], text: '', weighty: true, click: 'clickBtn' }),
  },
);
