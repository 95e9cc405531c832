import { PushGainView } from '../../../../src/features/gains/push/PushGainView';
import { gainButtons } from '../../gainButtons';
import { dim, i18n, light, node, screen, sprite, title } from '../../kit';

export default screen(
  { with: PushGainView },
  {
    dim: dim({ opacity: 190, with: [] }),
    rays: sprite('ui/frame/rays', { size: [760, 760], at: [0, 60], opacity: 90 }),
    rewardNode: node(
      { at: [0, 60], scale: 1.3 },
      { title: title(50, { text: i18n('UI_GUIDE_GAIN_TITLE'), at: [0, 205], width: 500 }) },
    ),
    next: light(26, { text: i18n('UI_PUSH_NEXT'), at: [0, -290], width: 640 }),
    btns: gainButtons('btns', { at: [0, -290], active: false }),
  },
);
