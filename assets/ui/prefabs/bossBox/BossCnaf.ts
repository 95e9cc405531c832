/*
 * The panel with a chest that closes the list of the boss box, aligned to the lower edge of its
 * parent.
 */
import { Alignment, use } from '../../../../engine';
import { BossCnafCP } from '../../../../src/features/events/bossBox/BossCnafCP';
import { i18n, label, node, rich, sprite, stretched, title } from '../../kit';

/** Behind the last level, however long the list is. */
const atTheEnd = use(Alignment, { _bottom: 20, _mode: 'always' });

/**
 * The texts share the left edge at -136 and end by 304. The title may reach 144 and the small one
 * beside it starts at 154, so longer widths would make them collide.
 */
export default node(
  { size: [660, 250], with: [BossCnafCP, atTheEnd] },
  {
    bg: stretched('ui/atlas/season/cellNow', { size: [660, 250] }),
    boxSprite: sprite('ui/icons/item/chest4', { size: [150, 150], at: [-232, 8] }),
    title: title(36, { text: i18n('UI_BOSS_BOX_CNAF'), align: 'left', at: [-136, 86], width: 280 }),
    littleTitle: label(22, {
      text: i18n('UI_BOSS_BOX_CNAF_GOLD'),
      align: 'right',
      at: [304, 84],
      width: 150,
    }),
    desc: label(22, { align: 'left', size: [440, 64], at: [-136, 32] }),
    limitDesc: title(30, { align: 'left', at: [-136, -32], width: 440 }),
    richDesc: rich(22, { at: [-136, -82], width: 440 }),
  },
);
