import { closeHint } from '../../kit';
import { wallet } from '../../wallet';
import { windowRoot } from '../../windowRoot';

/** The frame of windows for claiming: gains fly to the wallet above. */
export default windowRoot(
  { at: [0, -40] },
  { left: 24, right: 24, top: 62, bottom: 10 },
  { wallet },
  { closeTip: closeHint(20, { edges: { bottom: -42 } }) },
);
