import { asset, InputBlocker, type NodeSpec, Sprite, use } from '../../../engine';
import { CloseBeside } from '../../../src/ui/CloseBeside';
import { type Children, fill, node, type Props, part } from './node';

/** A picture by its path, or none if code sets it. Without a size, it has the picture's. */
export function sprite(path = '', props: Props = {}, children?: Children): NodeSpec {
  const sized = props.size ?? props.width ?? props.height;
  const values = { _frame: picture(path), _sizeMode: sized ? 'custom' : 'raw' } as const;
  return part(props, { with: [use(Sprite, values)] }, children);
}

/** A picture that can be stretched, keeping its border. */
export function stretched(path: string, props: Props = {}): NodeSpec {
  const values = { _frame: picture(path), _sizeMode: 'custom', _type: 'sliced' } as const;
  return part(props, { with: [use(Sprite, values)] });
}

export const picture = (path: string) => (path ? asset('frame', path) : null);

/** The units at the lower end of each frame that are shadow or under-edge. */
const under = {
  panel: 10,
  row: 0,
  box: 8,
  cell: 5,
  ring: 0,
  title: 7,
  wood: 0,
  tabOn: 0,
  tabOff: 0,
  tabLit: 0,
  chip: 0,
  pill: 0,
  badge: 0,
  board: 0,
  count: 0,
  level: 0,
  progressBack: 0,
  progress: 0,
  progressGold: 0,
  progressRed: 0,
  input: 0,
  bubble: 0,
  tip: 0,
  plain: 0,
  card1: 6,
  card2: 6,
  card3: 6,
  card4: 6,
  'button/green': 7,
  'button/gold': 7,
  'button/blue': 7,
  'button/red': 7,
  'button/grey': 7,
  'button/violet': 7,
  'button/pink': 7,
  'price/green': 7,
  'price/gold': 7,
  'price/blue': 7,
  'price/grey': 7,
  'price/violet': 7,
  note: 0,
  tagRed: 0,
  tagGreen: 0,
  good: 0,
  goodLit: 0,
  goodOut: 0,
  goodDone: 0,
  goodLight: 0,
  'chat/act': 0,
  'chat/ground': 0,
  'chat/waiting': 0,
  'chat/news': 0,
} as const;

type PlateName = keyof typeof under;

/**
 * One of the stretchable frames `ui/frame/…`. `at` and the children are relative to the middle of
 * its face: the shadow and the under-edge are part of its size, but below that.
 */
export function plate(name: PlateName, props: Props, children?: Children): NodeSpec {
  const height = props.height ?? props.size?.[1] ?? 0;
  const middle = height ? 0.5 + under[name] / height / 2 : 0.5;
  const sliced = use(Sprite, {
    _frame: picture(`ui/frame/${name}`),
    _sizeMode: 'custom',
    _type: 'sliced',
  });
  return part({ anchor: [0.5, middle], ...props }, { with: [sliced] }, children);
}

/** Large enough to cover the screen while its view grows from half its size. */
const beyond = { left: -720, right: -720, top: -1280, bottom: -1280 };

/** Darkens everything behind it, and blocks touches. */
export function dim(props: Props = {}): NodeSpec {
  const look = { size: [720, 1280], color: '#000000', opacity: 150, edges: beyond } as const;
  return plate('plain', { ...look, with: InputBlocker, ...props });
}

/** The same behind a window with a frame of its own: a tap outside the window closes it. */
export const shade = (): NodeSpec => dim({ with: [InputBlocker, CloseBeside] });

/** The whole screen, for views without a window. */
export function screen(props: Props = {}, children?: Children): NodeSpec {
  return node({ size: [720, 1280], edges: fill, ...props }, children);
}
