/*
 * Offers the purchase in a single column: three benefits with an icon and a text, a row of sample
 * prizes under the first of them, the button and the remaining time.
 */
import { BossBoxBuyView } from '../../../../src/features/events/bossBox/BossBoxBuyView';
import { CountdownCP } from '../../../../src/ui/components/CountdownCP';
import { button, column, i18n, label, line, node, sprite, title } from '../../kit';

/**
 * The name becomes the key of the label's node, so it has to be different for each label that code
 * looks up. Icon, gap and text take 64 + 16 + 460 = 540 of the column's 560.
 */
const benefit = (name: string, icon: string, text: ReturnType<typeof i18n> | '') =>
  line(
    { gap: 16, height: 84 },
    {
      icon: sprite(icon, { size: [64, 64] }),
      [name]: label(23, { text, align: 'left', size: [460, 84] }),
    },
  );

/**
 * The samples' row has room for five cells: 5 * 98 + 4 * 10 = 530.
 */
export default column(
  { width: 560, gap: 16, with: BossBoxBuyView },
  {
    titleLab: label(24, { text: i18n('UI_BOSS_BOX_BUY_TITLE'), width: 540 }),
    rewards: benefit('desc2', 'ui/atlas/main/gift', i18n('UI_BOSS_BOX_BUY_DESC2')),
    samples: line(
      { gap: 10, height: 100 },
      {
        awardItem: node(
          { size: [98, 98], active: false },
          {
            icon: sprite('', { size: [66, 66], at: [0, 12] }),
            num: title(24, { at: [0, -34], width: 96 }),
          },
        ),
      },
    ),
    levels: benefit('desc3', 'ui/atlas/season/clock', i18n('UI_BOSS_BOX_BUY_DESC3')),
    vault: benefit('desc1', 'ui/icons/item/2', ''),
    buyBtn: button('violet', { size: [300, 100], text: '', weighty: true, click: 'clickBuyBtn' }),
    tipsDesc: label(22, { text: i18n('UI_BOSS_BOX_BUY_TIPS'), width: 540, color: '#9a7850' }),
    timeLabel: label(22, { width: 540, with: CountdownCP }),
  },
);
