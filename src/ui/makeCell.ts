import {
  type Component,
  type ComponentClass,
  instantiate,
  type Node,
  type Prefab,
  resources,
} from '../../engine';

/**
 * Creates a cell of a list from a prefab held by the view, or already loaded from this path. `z`
 * orders it among its siblings.
 */
export function makeCell<T extends Component>(
  type: ComponentClass<T>,
  source: Prefab | string | null,
  parent?: Node | null,
  z = 0,
): T {
  const prefab = typeof source === 'string' ? resources.cached(source, 'prefab') : source;
  if (!prefab) throw new Error(`There is no prefab for ${type.name}: ${source}`);
  const node = instantiate(prefab);
  node.z = z;
  parent?.addChild(node);
  return node.getComponent(type) ?? node.addComponent(type);
}
