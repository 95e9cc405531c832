/*
 * Builds a whole window around the parts a caller supplies: the caller chooses the view, the
 * height, a few vertical positions and extra nodes, and the frame, button and closing controls are
 * the same for all. The taps on the dimmed background, the close sign and the charge button call
 * `close` and `charge` on the view. Nodes in `more` come after the plate `together`; one that
 * repeats a later name, such as `actsNode`, is replaced by it.
 */
import { below, type ComponentSpec, InputBlocker, Mask, type NodeSpec, use } from '../../engine';
import { LightSweep } from '../../src/ui/components/LightSweep';
import {
  button,
  closeHint,
  dim,
  line,
  node,
  panel,
  plate,
  press,
  screen,
  signButton,
  sprite,
  type Text,
  title,
  titleBar,
} from './kit';
import { wallet } from './wallet';

const star = (x: number, y: number, size: number) =>
  sprite('ui/frame/star', { size: [size, size], at: [x, y] });

/**
 * Shared by the button and the mask around its shine, which is 328 by 88 and so stays inside the
 * button's edges.
 */
const BUTTON = [340, 108] as const;

/** A shine runs across it while it can be used. */
const chargeNode = button(
  'green',
  { size: BUTTON, weighty: true, click: 'charge' },
  {
    flashNode: node(
      { size: [BUTTON[0] - 12, BUTTON[1] - 20], with: Mask },
      {
        sweep: node(
          { with: use(LightSweep, { speed: 6, moveNode: below('ray') }) },
          { ray: sprite('ui/frame/light', { size: [60, 200], angle: 45, opacity: 110 }) },
        ),
      },
    ),
    chargeDesc: title(40, { width: 300, at: [0, 4] }),
  },
);

interface Parts {
  readonly name: Text;
  /** The positions of the tabs, the days and the button below. */
  readonly tabs: number;
  /**
   * Lies below `tabs`, as one plate is stretched behind both: with tabs at 200 and days at 40 it
   * is 160 + 114 = 274 high and placed at 120 - 93 = 27.
   */
  readonly days: number;
  /**
   * Called `foot` inside the function, where `button` is already the imported one.
   */
  readonly button: number;
}

/** A window for gifts that are spread over several days, with a tab for each. */
export const giftWindow = (
  view: ComponentSpec,
  height: number,
  { name, tabs, days, button: foot }: Parts,
  more: Readonly<Record<string, NodeSpec>>,
): NodeSpec =>
  screen(
    { with: view },
    {
      mask: dim({ with: [InputBlocker, press('close')] }),
      wallet,
      win: panel(
        { size: [648, height], with: InputBlocker },
        {
          together: plate('goodLit', {
            size: [604, tabs - days + 114],
            at: [0, (tabs + days) / 2 - 93],
          }),
          ...more,
          actsNode: line({ gap: 12, height: 79, at: [0, tabs] }),
          itemsNode: line({ gap: 14, height: 246, at: [0, days] }),
          points: node(
            { at: [0, days] },
            { a: star(-262, 160, 34), b: star(264, 166, 26), c: star(226, 150, 20) },
          ),
          chargeNode: { ...chargeNode, at: [0, foot] },
          titleBar: titleBar({ text: name, at: [0, height / 2 - 4] }),
          closeNode: signButton('close', { at: [294, height / 2 - 20], click: 'close' }),
        },
      ),
      closeTip: closeHint(24, { at: [0, -height / 2 - 36] }),
    },
  );
