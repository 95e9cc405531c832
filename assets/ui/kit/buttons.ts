import {
  Button,
  below,
  type ComponentSpec,
  call,
  type HandlerReference,
  type NodeSpec,
  Toggle,
  ToggleGroup,
  use,
} from '../../../engine';
import { type ButtonColour, theme } from '../theme';
import {
  type ArrangedProps,
  type Children,
  join,
  line,
  type Props,
  part,
  parts,
  sizeOf,
} from './node';
import { picture, plate, sprite } from './pictures';
import { label, light, type Text, title } from './texts';
import { badge, price } from './values';

export interface ClickProps extends Props {
  /** What a tap calls: a method of the component on the prefab's root, or `call(…)`. */
  click?: string | HandlerReference;
}

export interface ButtonProps extends ClickProps {
  text?: Text;
  /** Stands before the text. */
  icon?: string;
  /** What it costs, below the text. */
  price?: readonly [icon: string, amount: Text];
  /** A second, smaller line. */
  note?: Text;
}

const clicks = (click: ClickProps['click']) =>
  click === undefined ? [] : [typeof click === 'string' ? call(click) : click];

/** Makes any node a button: `sprite('…', { with: press('onOpen') })`. */
export function press(click?: ClickProps['click']): ComponentSpec {
  return use(Button, { clicks: clicks(click) });
}

/** The size of the text follows the button's height. */
export function button(
  colour: ButtonColour,
  props: ButtonProps = {},
  children?: Children,
): NodeSpec {
  const { click, text, icon, price: cost, note, ...rest } = props;
  const [width, height] = sizeOf(rest, [220, 90]);
  const face = height - 7;
  const font = face > 110 ? 46 : face > 76 ? 32 : theme.sizes.smallButton;
  const second = note !== undefined || (cost !== undefined && text !== undefined);
  const textSize = second ? Math.round(font * 0.8) : font;
  const at = [0, second ? Math.round(face * 0.13) : 0] as const;
  const iconSize = Math.round(face * (second ? 0.42 : 0.56));
  const room = width - 36 - (icon ? iconSize + 12 : 0);
  const words = text !== undefined && title(textSize, { text, width: room, at });
  const below = [0, -Math.round(face * 0.21)] as const;
  const pressed = use(Button, {
    clicks: clicks(click),
    _pressedFrame: picture(`ui/frame/button/${colour}Down`),
  });
  return plate(
    `button/${colour}`,
    { ...rest, size: [width, height], with: parts(pressed, rest.with) },
    join(
      {
        label: !icon && words,
        content:
          icon !== undefined &&
          line(
            { at, gap: 12 },
            join({
              icon: sprite(icon, { size: [iconSize, iconSize] }),
              label: words && { ...words, at: [0, 0] },
            }),
          ),
        note: note !== undefined && light(22, { text: note, width: width - 36, at: below }),
        price:
          cost && price(...cost, { at: second ? below : [0, 0], font: second ? 22 : textSize }),
      },
      children,
    ),
  );
}

/** A picture to tap with its name below and, on demand, a badge. */
export function iconButton(
  icon: string,
  props: ClickProps & { text?: Text; badge?: Text } = {},
  children?: Children,
): NodeSpec {
  const { click, text, badge: sign, ...rest } = props;
  const [width, height] = sizeOf(rest, [96, 96]);
  const side = Math.min(width, height) - (text === undefined ? 10 : 18);
  const own = {
    icon: sprite(icon, { size: [side, side], at: [0, text === undefined ? 0 : 8] }),
    label: text !== undefined && title(20, { text, width: width + 24, at: [0, 14 - height / 2] }),
    badge: sign !== undefined && badge(sign, { at: [width / 2 - 17, height / 2 - 14] }),
  };
  return part(rest, { size: [width, height], with: [press(click)] }, join(own, children));
}

/** A small square button with a sign of its own. */
export function signButton(
  name: 'close' | 'back' | 'plus' | 'minus' | 'help',
  props: ClickProps = {},
  children?: Children,
): NodeSpec {
  const { click, ...rest } = props;
  const components = parts(press(click), rest.with);
  return sprite(`ui/frame/${name}`, { size: [68, 75], ...rest, with: components }, children);
}

export interface TabProps extends ClickProps {
  text?: Text;
  icon?: string;
  checked?: boolean;
}

/** Tabs side by side, of which one is chosen. */
export function tabs(props: ArrangedProps, children: Children): NodeSpec {
  return line({ ...props, with: parts(ToggleGroup, props.with) }, children);
}

/** One of several tabs over a window's content; `mark` shows while it is the chosen one. */
export function tab(props: TabProps = {}, children?: Children): NodeSpec {
  const { click, text = '', icon, checked = false, ...rest } = props;
  const [width, height] = sizeOf(rest, [180, 66]);
  const own = {
    mark: plate('button/gold', { size: [width, height + 7], active: checked }),
    icon: icon !== undefined && sprite(icon, { size: [48, 48], at: [30 - width / 2 + 12, 0] }),
    label: title(26, { text, width: width - 28 - (icon ? 48 : 0), at: [icon ? 26 : 0, 0] }),
  };
  const components = parts(toggling(checked, click), rest.with);
  return plate('chip', { ...rest, size: [width, height], with: components }, join(own, children));
}

/** A tab of the wooden bar at the bottom of the screen. The chosen one covers it with a larger one. */
export function barTab(props: TabProps = {}, children?: Children): NodeSpec {
  const { click, text = '', icon = '', checked = false, ...rest } = props;
  const [width, height] = sizeOf(rest, [132, 128]);
  const own = {
    edge: plate('plain', {
      size: [4, height - 6],
      at: [width / 2, -3],
      color: theme.wood.edge,
      opacity: 110,
    }),
    icon: sprite(icon, { size: [72, 72], at: [0, 14] }),
    label: title(22, { text, width: width - 10, at: [0, -26] }),
    mark: plate(
      'tabOn',
      { size: [width + 50, height + 22], at: [0, 11], active: checked },
      {
        bigIcon: sprite(icon, { size: [96, 96], at: [0, 20] }),
        bigLabel: title(28, { text, width: width + 20, at: [0, -34] }),
      },
    ),
  };
  return part(
    rest,
    { size: [width, height], with: [toggling(checked, click)] },
    join(own, children),
  );
}

const toggling = (checked: boolean, click: ClickProps['click']) =>
  use(Toggle, { _checked: checked, _mark: below('mark'), clicks: clicks(click) });

/** A box to tick, with a text beside it. */
export function toggle(
  props: ClickProps & { text?: Text; checked?: boolean } = {},
  children?: Children,
): NodeSpec {
  const { click, text, checked = false, ...rest } = props;
  const [width, height] = sizeOf(rest, [text === undefined ? 66 : 240, 66]);
  const left = 33 - width / 2;
  const own = {
    box: sprite('ui/frame/checkBox', { size: [44, 44], at: [left, 0] }),
    mark: sprite('ui/frame/check', {
      size: [40, 44],
      at: [left + 2, 4],
      color: theme.progress.upper,
      active: checked,
    }),
    label:
      text !== undefined &&
      label(24, { text, align: 'left', width: width - 72, at: [left + 36, 0] }),
  };
  return part(
    rest,
    { size: [width, height], with: [toggling(checked, click)] },
    join(own, children),
  );
}
