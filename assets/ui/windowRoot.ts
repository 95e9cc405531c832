import { InputBlocker, type NodeSpec, use } from '../../engine';
import { ViewRoot } from '../../src/ui/ViewRoot';
import {
  type Children,
  dim,
  node,
  type Props,
  panel,
  screen,
  signButton,
  sprite,
  titleBar,
} from './kit';

/** A frame that adapts to the size of the view inside. `edges` stay free around it. */
export const windowRoot = (
  place: Props,
  edges: Props['edges'],
  around: Children = {},
  inside: Children = {},
): NodeSpec =>
  screen(
    { with: [InputBlocker, use(ViewRoot, {})] },
    {
      mask: dim(),
      ...around,
      lightBG: sprite('ui/frame/rays', { size: [900, 900], opacity: 0 }),
      win: panel(place, {
        titleBar: titleBar({ edges: { top: -44 } }),
        content: node({ edges }),
        closeNode: signButton('close', { edges: { top: -22, right: -10 } }),
        ...inside,
      }),
    },
  );
