/*
 * Lays out one row of the invitation list: a description above its rewards on the left, and
 * progress above a button on the right. At first the invite button is active, while the claim
 * button and the check mark are not.
 */
import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { InviteFriendItem } from '../../../../src/features/people/xyx/InviteFriendItem';
import { button, i18n, label, line, progress, row, sprite } from '../../kit';
import { theme } from '../../theme';

/**
 * Both buttons share this place, so only one should be active at a time. The check mark has its
 * own size and repeats the position, so move it along.
 */
const place = { size: [180, 78], at: [184, -20] } as const;

export default row(
  { size: [588, 152], with: InviteFriendItem },
  {
    desc: label(24, { align: 'left', width: 340, at: [-268, 48] }),
    items: line({
      // The cells are drawn smaller than their layout size.
      gap: -38,
      height: 70,
      anchor: [0, 0.5],
      at: [-291, -20],
      with: use(RewardRow, { cellScale: 0.6, numScale: 1.2 }),
    }),
    pro: progress({ size: [172, 30], at: [184, 48], text: '' }),
    inviteBtn: button('blue', { ...place, text: i18n('UI_INVITE_FRIEND'), click: 'invite' }),
    claimBtn: button('gold', { ...place, text: i18n('UI_CLAIM'), click: 'claim', active: false }),
    doneNode: sprite('ui/frame/check', {
      size: [62, 68],
      at: [184, -20],
      color: theme.progress.lower,
      active: false,
    }),
  },
);
