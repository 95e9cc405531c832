import { instantiate, isValid, type Node, resources } from '../../../engine';
import { resLoader } from '../../core/resLoader';

/** Adds what another feature brings to the page, if there is such a feature. */
export function loadPart(path: string, parent: Node, z = 0, done: () => void = () => {}): void {
  if (!resources.known(path, 'prefab')) {
    done();
    return;
  }
  resLoader.loadRes(path, 'prefab', (_error, prefab) => {
    if (!isValid(parent)) return;
    if (prefab) {
      const node = instantiate(prefab);
      node.z = z;
      parent.addChild(node);
    }
    done();
  });
}
