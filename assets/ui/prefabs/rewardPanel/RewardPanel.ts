/*
 * Shows a gained reward in front of three halos, with its name above and two buttons below, under
 * RewardPanelView.
 */
import { RewardPanelView } from '../../../../src/features/gains/rewardPanel/RewardPanelView';
import { halo } from '../../celebration';
import { button, dim, i18n, line, node, screen, sprite, title } from '../../kit';

const size = [260, 96] as const;

/**
 * rewardSprite and itemNode share the point (0, 80) and both start active, so the view must choose
 * which one is seen. The halos share that centre too; move all three nodes together.
 */
export default screen(
  { with: RewardPanelView },
  {
    dim: dim({ opacity: 190 }),
    aureolelayout: node(
      { at: [0, 80] },
      { first: halo(720, 120, 24), second: halo(560, 90, -18), third: halo(900, 60, 30) },
    ),
    nameLabel: title(46, { at: [0, 330], width: 640 }),
    rewardSprite: sprite('', { size: [220, 220], at: [0, 80] }),
    itemNode: node({ at: [0, 80], scale: 0.94 }),
    buttons: line(
      { gap: 30, height: 96, at: [0, -270] },
      {
        cheakBtn: button('blue', { size, text: i18n('UI_REWARD_CHECK'), click: 'checkBtnEvent' }),
        confirmBtn: button('green', { size, text: i18n('UI_CONFIRM'), click: 'close' }),
      },
    ),
  },
);
