import { instantiate, type Node, resources } from '../../../../engine';
import { loadSurely } from '../../../core/loadSurely';

/** Adds another feature's part to the page, if that feature exists. */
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
