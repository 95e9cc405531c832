import { type NodeSpec, Sprite, use } from '../../engine';
import { Confetti } from '../../src/features/battle/result/Confetti';
import { FighterHead } from '../../src/features/battle/result/FighterHead';
import { StrengThenPanel } from '../../src/features/battle/result/StrengThenPanel';
import {
  button,
  column,
  i18n,
  label,
  line,
  node,
  type Props,
  picture,
  plate,
  press,
  sprite,
  stretched,
  type Text,
  title,
} from './kit';

/** A stretched picture that code can replace. */
export const board = (path: string, props: Props): NodeSpec =>
  node({
    ...props,
    with: use(Sprite, { _frame: picture(path), _sizeMode: 'custom', _type: 'sliced' }),
  });

export const head = (props: Props = {}): NodeSpec =>
  node(
    { size: [96, 96], ...props, with: FighterHead },
    {
      content: node({}),
      level: plate('level', { size: [48, 40], at: [-38, -40] }),
      levLabel: title(22, { at: [-38, -39], width: 42 }),
    },
  );

/** A button that neither leaves nor plays a video. */
export function quietButton(font: number, text: Text, props: Props & { click?: string }): NodeSpec {
  const { click, ...rest } = props;
  const caption = label(font, { text, width: (rest.size?.[0] ?? 0) - 28 });
  return node(
    { ...rest, with: press(click) },
    {
      ground: stretched('ui/atlas/result/quiet', { size: rest.size }),
      label: caption,
    },
  );
}

/** The size of a button with an offer. */
export const offerSize = [520, 112] as const;

/** An additional reward is on its button with a dashed edge: it hasn't been won yet. */
export const offer = (
  icon: string,
  name: Text,
  means: Record<string, NodeSpec>,
  gains: NodeSpec,
): Record<string, NodeSpec> => ({
  icon: sprite(icon, { size: [64, 64], at: [-200, 0] }),
  desc: title(34, { text: name, align: 'left', at: [-154, 15], width: 190 }),
  means: node({ at: [-154, -23] }, means),
  layoutBG: sprite('ui/atlas/result/offer', { size: [204, 68], at: [140, 0] }, { content: gains }),
});

/** At the very bottom: the damage of each card, and the way out, which calls `leave`. */
export const lastButtons = (y: number, leave: string): NodeSpec =>
  line(
    { gap: 28, height: 106, at: [0, y] },
    {
      hurtBtn: quietButton(30, i18n('UI_HURT_CALC_BTN_LABEL'), {
        size: [236, 92],
        click: 'openCalcHurt',
      }),
      okBtn: button('green', { size: [260, 106], text: i18n('UI_CONFIRM'), click: leave }),
    },
  );

export const confetti = (): NodeSpec =>
  node({ with: Confetti }, { paper: plate('plain', { size: [20, 12], active: false }) });

/** Ways to get stronger after a defeat. It grows downwards. */
export const strengthen = (at: readonly [number, number]): NodeSpec =>
  column(
    {
      width: 640,
      anchor: [0.5, 1],
      at,
      padding: 30,
      with: [
        use(Sprite, { _frame: picture('ui/frame/panel'), _sizeMode: 'custom', _type: 'sliced' }),
        StrengThenPanel,
      ],
    },
    {
      decsLabel: label(30, { text: i18n('UI_STRENGTHEN_DESC1'), width: 580 }),
      strengThenContent: column({ gap: 10, width: 580 }),
      addFriendBtn: quietButton(28, i18n('UI_STRENGTHEN_ADD'), { size: [260, 80], active: false }),
    },
  );
