import { InputBlocker, use } from '../../../../engine';
import { ViewRoot } from '../../../../src/ui/ViewRoot';
import { dim, node, panel, screen, signButton, sprite, titleBar } from '../../kit';

/** The frame of most windows: as large as the view inside needs it. */
export default screen(
  { with: [InputBlocker, use(ViewRoot, {})] },
  {
    mask: dim(),
    lightBG: sprite('ui/frame/rays', { size: [900, 900], opacity: 0 }),
    win: panel(
      {},
      {
        titleBar: titleBar({ edges: { top: -44 } }),
        content: node({ edges: { left: 30, right: 30, top: 80, bottom: 40 } }),
        closeNode: signButton('close', { edges: { top: -22, right: -10 } }),
      },
    ),
  },
);
