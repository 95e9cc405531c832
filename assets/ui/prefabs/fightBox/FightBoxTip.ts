/*
 * Lays out the chest dialog as a column: a tip, the box contents, and two offers, one with a plain
 * green button and one with a gold button that shows a price. Both offers come from the same row
 * builder, which puts a ChestOffer on each, so the two differ only in the button passed in. The
 * builder copies the button's spec and sets its position last, which overrides any position the
 * caller gave.
 */
import type { NodeSpec } from '../../../../engine';
import { ChestOffer } from '../../../../src/features/battle/fightBox/ChestOffer';
import { FightBoxTipView } from '../../../../src/features/battle/fightBox/FightBoxTipView';
import { boxContents } from '../../boxContents';
import { button, column, label, line, plate, price, row, sprite, title } from '../../kit';

/** A text and a time on the left, a button on the right. */
const offer = (btn: NodeSpec) =>
  row(
    { size: [560, 124], with: ChestOffer },
    {
      left: line(
        { at: [-114, 0], gap: 8, height: 110 },
        {
          assetIcon: sprite('', { size: [48, 48] }),
          texts: column(
            { gap: 4, width: 252 },
            {
              desc: label(24, { width: 252, wrap: true, align: 'center' }),
              time: line(
                { gap: 8, height: 36 },
                {
                  clock: sprite('ui/atlas/fightBox/clock', { size: [32, 32] }),
                  timeLabel: title(28),
                },
              ),
            },
          ),
        },
      ),
      btn: { ...btn, at: [158, 0] },
      mark: plate('chip', { size: [190, 66], at: [158, 0] }, { label: title(24, { width: 170 }) }),
    },
  );

/**
 * In an offer the left part is 48 + 8 + 252 = 308 wide around -114, so it ends at 40; a 214 wide
 * button around 158 begins at 51. The mark shares the button's centre and is drawn over it.
 */
export default column(
  { width: 560, gap: 18, with: FightBoxTipView },
  {
    tip: label(24, { size: [520, 64] }),
    contents: boxContents,
    first: offer(button('green', { size: [214, 90], text: '', weighty: true })),
    pay: offer(
      button(
        'gold',
        { size: [214, 96], weighty: true },
        {
          label: title(24, { at: [0, 18], width: 190 }),
          cost: price('', '', { at: [0, -18], font: 24 }),
        },
      ),
    ),
  },
);
