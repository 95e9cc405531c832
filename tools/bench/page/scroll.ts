/*
 * Shows a virtual list of a thousand rows and reports the longest frame since it came to rest.
 * Opening builds the list, adds the stopwatch and then empties its record; the scrolling itself
 * must come from outside, between the two calls. Both calls share the list and the stopwatch
 * through module variables.
 */
import { button, list, reward, row, title } from '../../../assets/ui/kit';
import { canvas, instantiate, Label, type Node, Prefab, VirtualList } from '../../../engine';
import { startBrowser } from '../../../engine/render';
import { installFiles, installModules } from '../../../src/core/resourceIndex';
import { Stopwatch } from './Stopwatch';

const item = row(
  { height: 110 },
  {
    icon: reward('ui/icons/item/1', { at: [-230, 0], num: 5 }),
    name: title(28, { at: [-60, 0] }),
    claim: button('green', { at: [200, 0], size: [140, 70], text: 'Claim' }),
  },
);

let rows: VirtualList;
let watch: Stopwatch;

export async function openList(): Promise<void> {
  document.body.style.cssText = 'height: 100vh; margin: 0';
  await startBrowser(document.body);
  installModules();
  await installFiles('/');
  const node = instantiate(
    new Prefab('bench', list({ size: [600, 1000], item, render: 'render' })),
  );
  rows = node.getComponentInChildren(VirtualList) as VirtualList;
  rows.renderHandler = {
    handler: (item: Node, index: number) => {
      const name = item.find('name')?.getComponent(Label);
      if (name) name.text = `Row ${index + 1}`;
    },
  };
  // The handler above is set first, so that it is in place when rows are filled.
  rows.numItems = 1000;
  canvas.addChild(node);
  watch = canvas.addComponent(Stopwatch);
  // The first pictures and letters belong to the opening of the list.
  await new Promise((resolve) => setTimeout(resolve, 1000));
  watch.times = [];
}

export function slowestFrame(): number {
  const { times } = watch;
  const { y } = rows.scrollView?.place ?? { y: 0 };
  // A run in which the list hardly moved would look fast. Ending at 900 after 300 frames therefore
  // throws instead of giving a figure.
  if (times.length < 60 || y < 1000) {
    throw new Error(`The list stands at ${y} after ${times.length} frames`);
  }
  return Math.max(...times);
}
