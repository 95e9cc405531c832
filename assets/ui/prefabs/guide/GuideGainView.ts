/*
 * Presents one item in a panel, with its picture on a card and a name and a tip below. The labels
 * have no texts here, so they stay empty until code sets them.
 */
import { GuideGainView } from '../../../../src/features/start/guide/GuideGainView';
import { dim, label, panel, plate, screen, sprite, title, titleBar } from '../../kit';

/**
 * The rays come before the panel so that they are drawn behind it, and show around it because they
 * are larger.
 */
export default screen(
  { with: GuideGainView },
  {
    mask: dim({ with: [] }),
    rays: sprite('ui/frame/rays', { size: [900, 900] }),
    win: panel(
      { size: [560, 520] },
      {
        head: titleBar({ at: [0, 250] }, { titleLabel: title(42, { width: 360 }) }),
        iconBGSprite: plate(
          'card2',
          { size: [200, 220], at: [0, 70] },
          { iconSprite: sprite('', {}) },
        ),
        nameLabel: title(36, { at: [0, -80], width: 480 }),
        tipLabel: label(28, { at: [0, -140], width: 500 }),
        closTipLabel: label(20, { at: [0, -210], width: 480, opacity: 170 }),
      },
    ),
  },
);
