import { call } from '../../../../engine';
import { AdOffer } from '../../../../src/mod/ad/AdOffer';
import { PushGainView } from '../../../../src/mod/push/PushGainView';
import { button, dim, i18n, light, line, node, screen, sprite, title } from '../../kit';

const size = [250, 96] as const;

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
    btns: line(
      { gap: 30, height: 96, at: [0, -290] },
      {
        adNode: button('gold', {
          size: [290, 96],
          text: '',
          icon: 'ui/atlas/main/video',
          click: call('watch', { on: 'btns/adNode', component: 'AdOffer' }),
          with: AdOffer,
        }),
        okNode: button('green', { size, text: i18n('UI_CONFIRM'), click: 'onOK' }),
      },
    ),
  },
);
