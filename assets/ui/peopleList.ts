import { asset, call, type NodeSpec, ref, ScrollView, use } from '../../engine';
import { ListView2 } from '../../src/ui/lists/ListView2';
import { type Children, i18n, label, node, type Props, scroll, sprite } from './kit';
import { theme } from './theme';

type Name = Parameters<typeof i18n>[0];

/** A list of players in a view whose `renderHandler` fills the rows. */
export function peopleList(
  item: string,
  [width, height]: readonly [number, number],
  y: number,
  name = 'listView',
  edges?: Props['edges'],
): NodeSpec {
  const rows = use(ListView2, {
    scrollView: ref(name, ScrollView),
    _prefab: asset('prefab', `ui/prefabs/${item}`),
    renderHandler: call('renderHandler'),
    column: 1,
    spacingY: 14,
    margin: { x: 4, y: 4, z: 4, w: 4 },
  });
  return scroll(
    { size: [width, height], at: [0, y], with: rows, ...(edges && { edges }) },
    { content: {} },
  );
}

/** Shown when a list is empty. `more` can offer a remedy below. */
export const emptyList = (picture: string, text: Name, y = 0, more: Children = {}): NodeSpec =>
  node(
    { at: [0, y], active: false },
    {
      icon: sprite(picture, { size: [120, 120], at: [0, 50] }),
      label: label(24, { text: i18n(text), at: [0, -50], width: 500, color: theme.secondText }),
      ...more,
    },
  );
