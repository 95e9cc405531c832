import { call, type NodeSpec } from '../../engine';
import { AdOffer } from '../../src/features/gains/ad/AdOffer';
import { button, i18n, line, type Props } from './kit';

/**
 * Below the gains: a button for more of them in return for a video, and one to continue, which
 * calls `onOK`. `path` leads here from the view.
 */
export const gainButtons = (path: string, props: Props = {}): NodeSpec =>
  line(
    { gap: 30, height: 96, ...props },
    {
      adNode: button('blue', {
        size: [290, 96],
        text: '',
        icon: 'ui/atlas/main/video',
        weighty: true,
        click: call('watch', { on: `${path}/adNode`, component: 'AdOffer' }),
        with: AdOffer,
      }),
      okNode: button('green', { size: [250, 96], text: i18n('UI_CONFIRM'), click: 'onOK' }),
    },
  );
