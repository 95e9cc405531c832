/*
 * Builds the small displays of amounts: discs, capsules, prices and bars. Sizes are worked out
 * here from the text, font or node size, because labels need their width in advance. `pill` and
 * `progress` join the caller's children to their own by name, while the others have a fixed set.
 */
import { below, type NodeSpec, ProgressBar, Sprite, use } from '../../../engine';
import { theme } from '../theme';
import { type Children, join, line, type Props, part, parts, sizeOf } from './node';
import { picture, plate, sprite } from './pictures';
import { label, light, type Text, title } from './texts';

/** A number or "!" on a red disc. */
export function badge(text: Text = '', props: Props = {}): NodeSpec {
  // A late text isn't known yet, so it is given room for two characters.
  const digits = typeof text === 'object' ? 2 : String(text).length;
  // One character gives 36, a round disc, and each further one adds 10: "12" gives 46. `Math.max`
  // keeps an empty text at 36 too.
  const width = 36 + Math.max(0, digits - 1) * 10;
  const label = light(20, { text, width: width - 10, at: [0, 0] });
  return plate('badge', { size: [width, 36], ...props }, { label });
}

/** How much is waiting, without calling the player. */
export function count(text: Text = '', props: Props = {}): NodeSpec {
  const number = label(18, { text, color: theme.panel.border });
  return plate('count', { size: [26, 26], ...props }, { label: number });
}

/** A currency's picture and an amount, centred. */
export function price(
  icon: string,
  amount: Text = '',
  props: Props & { font?: number } = {},
): NodeSpec {
  const { font = 26, ...rest } = props;
  const side = Math.round(font * 1.4);
  return line(
    { gap: 8, height: side, ...rest },
    { icon: sprite(icon, { size: [side, side] }), num: title(font, { text: amount }) },
  );
}

/** A dark capsule with a picture and a number, for currencies, counts and times. */
export function pill(
  icon = '',
  props: Props & { text?: Text; more?: boolean } = {},
  children?: Children,
): NodeSpec {
  const { text = '', more = false, ...rest } = props;
  const [width, height] = sizeOf(rest, [136, 42]);
  // Space taken at each end. With an icon at 136 × 42, left is 43 and right is 16, so the number
  // gets 77 and its middle moves 13.5 to the right, centring it in what remains.
  const left = icon ? height + 1 : 16;
  const right = more ? height - 5 : 16;
  const own = {
    icon: !!icon && sprite(icon, { size: [38, 38], at: [height / 2 + 4 - width / 2, 0] }),
    num: light(22, { text, width: width - left - right, at: [(left - right) / 2, 0] }),
    more: more && sprite('ui/frame/plus', { size: [30, 33], at: [width / 2 - 23, 0] }),
  };
  return plate('pill', { ...rest, size: [width, height] }, join(own, children));
}

const fillings = { green: 'progress', gold: 'progressGold', red: 'progressRed' } as const;

/** A progress bar. With two opposite `edges`, its filling stretches as well. */
export function progress(
  props: Props & { value?: number; text?: Text; colour?: keyof typeof fillings } = {},
  children?: Children,
): NodeSpec {
  const { value = 0, text, colour = 'green', ...rest } = props;
  const [width, height] = sizeOf(rest, [340, 36]);
  const filling = use(Sprite, {
    _frame: picture(`ui/frame/${fillings[colour]}`),
    _sizeMode: 'custom',
    _type: 'sliced',
    _filled: true,
  });
  const { left, right } = rest.edges ?? {};
  // Compared with `undefined` because 0 is a valid distance to an edge.
  const stretches = left !== undefined && right !== undefined;
  // The filling leaves 3 units free on each side: 334 × 30 in a bar of 340 × 36. When the bar
  // stretches, edges of 3 keep that same margin at any width.
  const own = {
    bar: part(
      { size: [width - 6, height - 6], ...(stretches && { edges: { left: 3, right: 3 } }) },
      { with: [filling] },
    ),
    label: text !== undefined && title(22, { text, width: width - 24 }),
  };
  // Refers to the child `bar` by name, so a caller's child that replaces it needs a `Sprite` as
  // well.
  const bar = use(ProgressBar, { _progress: value, _bar: below('bar', Sprite) });
  const components = parts(bar, rest.with);
  return plate(
    'progressBack',
    { ...rest, size: [width, height], with: components },
    join(own, children),
  );
}
