import {
  type Component,
  type ComponentClass,
  instantiate,
  type Node,
  resources,
} from '../../engine';

/** A cell of a prefab that its view has loaded. `z` orders it among its neighbours. */
export function makeCell<T extends Component>(
  type: ComponentClass<T>,
  path: string,
  parent?: Node | null,
  z = 0,
): T {
  const prefab = resources.cached(path, 'prefab');
  if (!prefab) throw new Error(`${path} is not loaded`);
  const node = instantiate(prefab);
  node.z = z;
  parent?.addChild(node);
  return node.getComponent(type) ?? node.addComponent(type);
}
