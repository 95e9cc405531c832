/*
 * Builds a tip for `BoxTipView` as a column of text, the shared box contents and a confirm button.
 */
import { BoxTipView } from '../../../../src/features/common/components/BoxTipView';
import { boxContents } from '../../boxContents';
import { button, column, label, line, sprite, title } from '../../kit';

/**
 * An icon and a label in one row, so that they stay side by side as the button's content.
 */
const confirm = line(
  { gap: 10 },
  { assetIcon: sprite('', { size: [48, 48] }), label: title(32, { width: 170 }) },
);

export default column(
  { width: 560, gap: 24, with: BoxTipView },
  {
    tip: label(24, { size: [520, 64] }),
    contents: boxContents,
    confirmNode: button(
      'green',
      { size: [260, 90], weighty: true, click: 'confirm' },
      { content: confirm },
    ),
  },
);
