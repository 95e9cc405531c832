/*
 * Stacks a wrapped message above a row with a cancel and a confirm button.
 */
import { NotifyView } from '../../../../src/ui/NotifyView';
import { button, column, label, line, node } from '../../kit';

/**
 * Shared by both buttons: 2 * 246 + 28 of gap fills the column's 520.
 */
const size = [246, 90] as const;

export default column(
  { width: 520, gap: 24, with: NotifyView },
  {
    body: node(
      { size: [520, 130] },
      { desc: label(28, { width: 520, wrap: true, align: 'center' }) },
    ),
    buttons: line(
      { gap: 28, height: 90 },
      {
        cancelBtn: button('blue', { size, text: '', weighty: true, click: 'cancel' }),
        confirmBtn: button('green', { size, text: '', weighty: true, click: 'confirm' }),
      },
    ),
  },
);
