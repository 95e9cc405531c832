import {
  Alignment,
  type ComponentSpec,
  Layout,
  type LayoutType,
  type NodeSpec,
  use,
} from '../../../engine';
import { Weighty } from '../../../src/ui/taps/Weighty';

export type Children = NonNullable<NodeSpec['children']>;

/** Accepted by every part of the kit: a node's own values, and a few short forms. */
export interface Props extends Omit<NodeSpec, 'children'> {
  width?: number;
  height?: number;
  /** Distances to the edges of the parent, which the node keeps. Two opposite ones stretch it. */
  edges?: { left?: number; right?: number; top?: number; bottom?: number };
  /** A tap starts, pays for or gives up something. */
  weighty?: true;
}

/** For nodes as large as their parent: `edges: fill`. */
export const fill = { left: 0, right: 0, top: 0, bottom: 0 } as const;

/** A plain node. */
export function node(props: Props = {}, children?: Children): NodeSpec {
  const { width, height, edges, weighty, size, with: own, ...spec } = props;
  const { left = null, right = null, top = null, bottom = null } = edges ?? {};
  const kept = use(Alignment, { _left: left, _right: right, _top: top, _bottom: bottom });
  const [wide, high] = size ?? [0, 0];
  return {
    ...spec,
    size: [width ?? wide, height ?? high],
    with: parts(edges && kept, weighty && [Weighty], own),
    children,
  };
}

/** A node of the kit with its own components, which come before those added by the caller. */
export function part(
  props: Props,
  own: { size?: readonly [number, number]; with: readonly ComponentSpec[] },
  children?: Children,
): NodeSpec {
  const size = props.size ?? own.size;
  return node({ ...props, size, with: parts(own.with, props.with) }, children);
}

/** Joins components of the kit and those added by the caller into one list. */
export function parts(...lists: NodeSpec['with'][]): ComponentSpec[] {
  return lists.flatMap((list) => (list ?? []) as ComponentSpec[]);
}

/** The kit's children, followed by the caller's, which can replace them by name. */
export function join(
  own: Readonly<Record<string, NodeSpec | undefined | false>>,
  more: Children = {},
): Children {
  const kept = Object.entries(own).filter((entry): entry is [string, NodeSpec] => !!entry[1]);
  if (!Array.isArray(more)) return { ...Object.fromEntries(kept), ...more };
  return [...kept.map(([name, spec]) => ({ name, ...spec })), ...(more as readonly NodeSpec[])];
}

/** The size that a part will have. */
export function sizeOf(props: Props, [wide, high]: readonly [number, number]): [number, number] {
  const { width = props.size?.[0] ?? wide, height = props.size?.[1] ?? high } = props;
  return [width, height];
}

export interface ArrangedProps extends Props {
  /** Between the children. */
  gap?: number;
  /** Around the children. */
  padding?: number;
  /** The node keeps its size instead of adapting it to its children. */
  fixed?: boolean;
}

/** Children from top to bottom. */
export function column(props: ArrangedProps = {}, children?: Children): NodeSpec {
  return arranged('column', props, children);
}

/** Children side by side. */
export function line(props: ArrangedProps = {}, children?: Children): NodeSpec {
  return arranged('row', props, children);
}

/** Children side by side, in as many lines as they need. Requires a width. */
export function grid(props: ArrangedProps = {}, children?: Children): NodeSpec {
  return arranged('grid', props, children);
}

function arranged(type: LayoutType, props: ArrangedProps, children?: Children): NodeSpec {
  const { gap = 16, padding = 0, fixed = false, ...rest } = props;
  const layout = use(Layout, {
    _type: type,
    _resize: fixed ? 'none' : 'container',
    _spacingX: gap,
    _spacingY: gap,
    _paddingLeft: padding,
    _paddingRight: padding,
    _paddingTop: padding,
    _paddingBottom: padding,
  });
  return part(rest, { with: [layout] }, children);
}
