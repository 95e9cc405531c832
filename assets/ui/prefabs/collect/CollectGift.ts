/*
 * Shows a gift for collecting, from top to bottom: a picture, a wrapped description, the rewards
 * and a button that calls confirm. The rewards come from RewardRow, which gets a cell scale of 0.8
 * to fit the row.
 */
import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { CollectGiftView } from '../../../../src/features/people/xyx/CollectGiftView';
import { button, i18n, label, line, node, sprite } from '../../kit';

export default node(
  { size: [560, 620], with: CollectGiftView },
  {
    picture: sprite('ui/atlas/xyx/collect', { at: [0, 190] }),
    desc: label(26, {
      text: i18n('UI_COLLECT_GIFT_DESC'),
      wrap: true,
      width: 500,
      at: [0, 24],
    }),
    items: line({ gap: 16, height: 100, at: [0, -110], with: use(RewardRow, { cellScale: 0.8 }) }),
    confirmNode: button('green', {
      size: [280, 96],
      at: [0, -246],
      text: i18n('UI_GIFT_CAN_RECIVE'),
      click: 'confirm',
    }),
  },
);
