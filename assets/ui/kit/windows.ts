import {
  asset,
  below,
  call,
  type HandlerReference,
  Mask,
  type NodeSpec,
  Prefab,
  ScrollView,
  use,
  VirtualList,
} from '../../../engine';
import { theme } from '../theme';
import { type Children, join, type Props, part, parts, sizeOf } from './node';
import { plate } from './pictures';
import { i18n, light, type Text, title } from './texts';

/** The background of a window. */
export function panel(props: Props = {}, children?: Children): NodeSpec {
  return plate('panel', { size: [648, 800], ...props }, children);
}

/** The golden bar with a window's name. */
export function titleBar(props: Props & { text?: Text } = {}, children?: Children): NodeSpec {
  const { text = '', ...rest } = props;
  const [width, height] = sizeOf(rest, [420, 98]);
  const own = { title: title(theme.sizes.title, { text, width: width - 48 }) };
  return plate('title', { ...rest, size: [width, height] }, join(own, children));
}

/** Below a window: a tap beside it closes it. Legible on whatever is there. */
export function closeHint(size: number, props: Props): NodeSpec {
  const text = light(size, { text: i18n('UI_AREA_CLOSE'), width: size * 12 });
  return plate('count', { size: [size * 13, size * 1.8], color: theme.pill, ...props }, { text });
}

/** A row of a list. */
export function row(props: Props = {}, children?: Children): NodeSpec {
  const size = sizeOf(props, [588, 124]);
  return plate('row', { ...props, size }, children);
}

/** More than any home bar needs below the screen's lower edge. */
export const BELOW = 130;

/** The wooden bar at the lower edge of the screen. It continues behind a home bar. */
export function wood(props: Props = {}, children?: Children): NodeSpec {
  const size = sizeOf(props, [720, 128]);
  const edges = { left: 0, right: 0, bottom: 0 };
  const sides = { left: 0, right: 0 };
  const deeper = plate(
    'plain',
    { size: [720, BELOW], edges: { ...sides, bottom: -BELOW }, color: theme.wood.lower },
    // Supports a chosen tab and anything else that reaches the bar's lower edge.
    {
      rim: plate('plain', { size: [720, 5], edges: { ...sides, top: 0 }, color: theme.wood.edge }),
    },
  );
  return plate('wood', { edges, ...props, size }, join({ deeper }, children));
}

/** A window onto larger content: its only child, usually a `column`. */
export function scroll(
  props: Props & { sideways?: boolean },
  children: Readonly<Record<string, NodeSpec>>,
): NodeSpec {
  const { sideways = false, ...rest } = props;
  const [width, height] = sizeOf(rest, [612, 640]);
  const [[name, content] = ['content', {}]] = Object.entries(children);
  const view = use(ScrollView, {
    _content: below(name),
    horizontal: sideways,
    vertical: !sideways,
  });
  const start: NodeSpec = sideways
    ? { anchor: [0, 0.5], at: [-width / 2, 0], size: [0, height] }
    : { anchor: [0.5, 1], at: [0, height / 2], size: [width, 0] };
  const size = content.size?.some((side) => side > 0) ? content.size : start.size;
  return part(
    rest,
    { size: [width, height], with: [Mask, view] },
    { [name]: { ...start, ...content, size } },
  );
}

/**
 * A long list that creates only the visible rows. `render` is the method that fills a row, given
 * the row's node and its index. `before` and `after` are the space around the rows.
 */
export function list(
  props: Props & {
    item: string | NodeSpec;
    render: string | HandlerReference;
    gap?: number;
    before?: number;
    after?: number;
  },
): NodeSpec {
  const { item, render, gap = 16, before = 0, after = 0, ...rest } = props;
  const rows = use(VirtualList, {
    _prefab: typeof item === 'string' ? asset('prefab', item) : new Prefab('item', item),
    renderHandler: typeof render === 'string' ? call(render) : render,
    _spacing: gap,
    _paddingTop: before,
    _paddingBottom: after,
  });
  const components = parts(rows, rest.with);
  return scroll({ ...rest, with: components }, { content: {} });
}
