/*
 * Builds the kinds of buttons from plain props. Each function takes out the props it handles
 * itself, works out sizes and positions from the remaining ones, and passes the rest on to the
 * node. The tap handler always ends up in a Button component, which is combined with whatever the
 * caller gave in `with`. The caller's children are joined to the button's own.
 */
import {
  Button,
  type ComponentSpec,
  call,
  type HandlerReference,
  type NodeSpec,
  use,
} from '../../../engine';
import { type ButtonColour, theme } from '../theme';
import { type Children, join, line, type Props, part, parts, sizeOf } from './node';
import { picture, plate, sprite } from './pictures';
import { light, type Text, title } from './texts';
import { badge, price } from './values';

export interface ClickProps extends Props {
  /** What a tap calls: a method of the component on the prefab's root, or `call(…)`. */
  click?: string | HandlerReference;
}

interface ButtonProps extends ClickProps {
  /**
   * An empty string still creates a label, which can be filled later; only undefined leaves it
   * out.
   */
  text?: Text;
  /** In front of the text. */
  icon?: string;
  /** The price, below the text. */
  price?: readonly [icon: string, amount: Text];
  /** A second, smaller line. */
  note?: Text;
}

/**
 * Without a click the list is empty, so the node is still a Button but has no handler from here.
 */
export const clicks = (click: ClickProps['click']) =>
  click === undefined ? [] : [typeof click === 'string' ? call(click) : click];

/** Turns any node into a button: `sprite('…', { with: press('onOpen') })`. */
export function press(click?: ClickProps['click']): ComponentSpec {
  return use(Button, { clicks: clicks(click) });
}

/** The size of the text depends on the button's height. */
export function button(
  colour: ButtonColour,
  props: ButtonProps = {},
  children?: Children,
): NodeSpec {
  const { click, text, icon, price: cost, note, ...rest } = props;
  const [width, height] = sizeOf(rest, [220, 90]);
  const face = height - 7;
  // A note or price only moves to a second line if there is a text above it; a price alone takes
  // the middle at full size.
  const twoLines = text !== undefined && (note !== undefined || cost !== undefined);
  const size = Math.round(textSize(face) * (twoLines ? 0.8 : 1));
  const upper: Props = { at: [0, twoLines ? Math.round(face * 0.13) : 0] };
  const lower: Props = { at: [0, twoLines ? -Math.round(face * 0.21) : 0] };
  // In a button 90 high the face is 83, so the icon is 46 wide, or 35 with two lines. At the
  // default width of 220 the room is 184, which leaves 184 - 46 - 12 = 126 for the words beside
  // the larger icon.
  const side = Math.round(face * (twoLines ? 0.42 : 0.56));
  const room = width - 36;
  const words = (place: Props, space: number) =>
    text !== undefined && title(size, { ...place, text, width: space });
  const own = {
    label: !icon && words(upper, room),
    content:
      !!icon &&
      line(
        { ...upper, gap: 12 },
        join({
          icon: sprite(icon, { size: [side, side] }),
          label: words({}, room - side - 12),
        }),
      ),
    note: note !== undefined && light(22, { ...lower, text: note, width: room }),
    price: cost && price(...cost, { ...lower, font: twoLines ? 22 : size }),
  };
  // Not `press`, because the Button also needs the picture for its pressed state, which depends on
  // the colour.
  const pressing = use(Button, {
    clicks: clicks(click),
    _pressedFrame: picture(`ui/frame/button/${colour}Down`),
  });
  const components = parts(pressing, rest.with);
  // `size` and `with` come after `rest`, or the caller's `with` would replace the list that
  // contains the Button.
  return plate(
    `button/${colour}`,
    { ...rest, size: [width, height], with: components },
    join(own, children),
  );
}

/**
 * Measured on the face, 7 less than the height: a height of 118 is the first to get the large
 * text, and 83 still gets the small one.
 */
const textSize = (face: number) => {
  const { largeButton, button, smallButton } = theme.sizes;
  return face > 110 ? largeButton : face > 76 ? button : smallButton;
};

/** A picture to tap, with its name below and optionally a badge. */
export function iconButton(
  icon: string,
  props: ClickProps & { text?: Text; badge?: Text } = {},
  children?: Children,
): NodeSpec {
  const { click, text, badge: sign, ...rest } = props;
  const [width, height] = sizeOf(rest, [96, 96]);
  // A name below costs the picture 8 more: at 96 by 96 it is 86 wide without a name and 78 with
  // one, and then also moves up by 8.
  const side = Math.min(width, height) - (text === undefined ? 10 : 18);
  const own = {
    icon: sprite(icon, { size: [side, side], at: [0, text === undefined ? 0 : 8] }),
    label: text !== undefined && title(22, { text, width: width + 24, at: [0, 14 - height / 2] }),
    badge: sign !== undefined && badge(sign, { at: [width / 2 - 17, height / 2 - 14] }),
  };
  return part(rest, { size: [width, height], with: [press(click)] }, join(own, children));
}

/** A small square button with a symbol. */
export function signButton(
  name: 'close' | 'back' | 'plus' | 'minus' | 'help',
  props: ClickProps = {},
  children?: Children,
): NodeSpec {
  const { click, ...rest } = props;
  const components = parts(press(click), rest.with);
  // The size stands before `rest`, so a caller can change it, but `with` stands after it to keep
  // the Button.
  return sprite(`ui/frame/${name}`, { size: [68, 75], ...rest, with: components }, children);
}
