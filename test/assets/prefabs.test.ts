/*
 * Builds the prefabs found under the assets folder, one test each, and expects an empty list of
 * faults. The prefabs and picture frames are gathered once at load; before a test, the engine's
 * asset lookup is replaced so that references resolve from these maps. Errors reported while a
 * prefab is built go into a shared list, and the faults of its components are added to it, so a
 * failure shows them together.
 */
import { beforeEach, expect, test } from 'vitest';
import { pictureSets } from '../../assets/pictures';
import {
  Atlas,
  Button,
  Component,
  classByName,
  errorHook,
  Frame,
  HandlerRecord,
  instantiate,
  Label,
  type Node,
  type NodeSpec,
  Prefab,
  prefabAssets,
  Sprite,
  Texture,
} from '../../engine';
import { storedFields } from '../../engine/prefab/stored';

const modules = import.meta.glob<{ default: NodeSpec }>('../../assets/**/prefabs/**/*.ts', {
  eager: true,
});
const prefabs = new Map(
  Object.entries(modules).map(([file, { default: spec }]) => {
    // '../../assets/a/prefabs/b.ts' becomes 'a/prefabs/b', the form in which the lookup is asked
    // for it.
    const path = file.slice('../../assets/'.length, -'.ts'.length);
    return [path, new Prefab(path, spec)];
  }),
);

const frames = new Map(
  pictureSets.flat().flatMap((pictures) =>
    Object.entries(pictures).map(([path, { width, height }]) => {
      return [path, Frame.of(new Texture(path, width, height))] as const;
    }),
  ),
);

let errors: string[] = [];
beforeEach(() => {
  errors = [];
  errorHook.handle = (error) => errors.push(String(error));
  const found = prefabAssets.get;
  prefabAssets.get = (kind, path) => {
    if (kind === 'frame') return frames.get(path) ?? null;
    if (kind === 'prefab') return prefabs.get(path) ?? null;
    if (kind === 'atlas') {
      // An atlas is put together from the frames below its path. The slash keeps 'ui/a' from
      // taking in the frames of 'ui/ab'.
      const within = [...frames.values()].filter((frame) => frame.path.startsWith(`${path}/`));
      return within.length > 0 ? new Atlas(path, within) : null;
    }
    return found(kind, path);
  };
  // Vitest runs the returned function after the test. Without it, the next replacement would wrap
  // this one.
  return () => {
    prefabAssets.get = found;
  };
});

function handlersOf(component: Component): HandlerRecord[] {
  const fields = component as unknown as Record<string, unknown>;
  // A field may hold one handler or an array of them; flatMap brings both into one list.
  const values = [...storedFields(component)].flatMap((name) => fields[name]);
  return values.filter((value) => value instanceof HandlerRecord);
}

/** Fingers need room. A node without a size uses that of its picture. */
function isTooSmall(node: Node): boolean {
  const frame = node.getComponent(Sprite)?.frame;
  // The scale counts, and a mirrored node has a negative one: 60 wide at -1.2 gives 72, which
  // passes.
  const width = (node.width || frame?.width || 0) * Math.abs(node.scaleX);
  const height = (node.height || frame?.height || 0) * Math.abs(node.scaleY);
  return Math.min(width, height) < 66;
}

function faultsOf(component: Component): string[] {
  const { node } = component;
  const type = component.constructor;
  const faults: string[] = [];
  if (classByName(type.name) !== type) faults.push(`${type.name} isn't registered`);
  for (const handler of handlersOf(component)) {
    if (!handler.resolve())
      faults.push(`nothing on '${handler.target?.path}' has '${handler.method}'`);
  }
  if (component instanceof Button && isTooSmall(node)) faults.push('too small to be tapped');
  if (component instanceof Label && component.fontSize < 18) faults.push('too small to be read');
  return faults.map((fault) => `${node.path}: ${fault}`);
}

test.each([...prefabs.keys()])('%s', (path) => {
  const root = instantiate(prefabs.get(path) as Prefab);
  const components = root.getComponentsInChildren(Component);
  expect([...errors, ...components.flatMap(faultsOf)]).toEqual([]);
});
