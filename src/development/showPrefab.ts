import { canvas, instantiate, Label, Node, RichText, resources, Sprite } from '../../engine';
import { resLoader } from '../core/resLoader';

/** Texts by the path of their node, relative to the prefab's root. */
export type ShownTexts = Readonly<Record<string, string | number>>;

/**
 * Shows a single prefab in the garden, for inspection. Its name is its path or the end of that:
 * "email/Item".
 */
export async function showPrefab(name: string, texts: ShownTexts = {}): Promise<Node> {
  const node = instantiate(await resLoader.load(pathOf(name), 'prefab'));
  for (const [path, text] of Object.entries(texts)) {
    const target = node.find(path);
    const label = target?.getComponentInChildren(Label) ?? target?.getComponentInChildren(RichText);
    if (!label) throw new Error(`'${name}' has no text at '${path}'`);
    label.text = text;
  }
  canvas.addChild(garden());
  canvas.addChild(node);
  return node;
}

export function garden(): Node {
  const node = new Node('garden');
  node.addComponent(Sprite).frame = resources.cached('ui/images/garden', 'frame');
  node.setAnchor(0.5, 1);
  node.y = canvas.height / 2;
  return node;
}

function pathOf(name: string): string {
  const prefabs = [...resources.entries()].filter(({ kind }) => kind === 'prefab');
  const paths = prefabs.map(({ path }) => path);
  const found =
    paths.find((path) => path === name) ?? paths.find((path) => path.endsWith(`/${name}`));
  if (!found) throw new Error(`There is no prefab '${name}'. There are: ${paths.join(', ')}`);
  return found;
}
