import { instantiate, type Node, resources } from '../../../../engine';
import { loadSurely } from '../../../core/loadSurely';

/** Adds what another feature brings to the page, if there is such a feature. */
export function loadPart(path: string, parent: Node, z = 0, done: () => void = () => {}): void {
  if (!resources.known(path, 'prefab')) {
    done();
    return;
  }
  loadSurely(path, parent, (prefab) => {
    const node = instantiate(prefab);
    node.z = z;
    parent.addChild(node);
    done();
  });
}
