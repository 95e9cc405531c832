import { i18n, light, plate } from '../../kit';
import { wallet } from '../../wallet';
import { windowRoot } from '../../windowRoot';

const closeTip = plate(
  'pill',
  { size: [260, 36], edges: { bottom: -42 } },
  { text: light(20, { text: i18n('UI_AREA_CLOSE'), width: 240 }) },
);

/** The frame of windows for claiming: gains fly to the wallet above. */
export default windowRoot(
  { at: [0, -40] },
  { left: 24, right: 24, top: 62, bottom: 10 },
  { wallet },
  { closeTip },
);
