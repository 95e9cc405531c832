/*
 * Measures the page that shows the plant library, in two parts that share one canvas. The first
 * starts the client, opens two mods, adds the page and then times how long the library takes to
 * fill after the plants arrive. The second expects that page to be on the canvas already, since it
 * looks up the scroll view there, and gathers frame times while the list runs between its ends.
 */
import { canvas, clock, instantiate, type Node, resources } from '../../../engine';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { ModModel } from '../../../src/features/common/unlocks/ModModel';
import { PlantModel } from '../../../src/features/garden/plant/PlantModel';
import { NestedScrollView } from '../../../src/ui/NestedScrollView';
import { EDataUtil } from '../../../src/util/EDataUtil';
import { openClient } from './openClient';
import { Stopwatch } from './Stopwatch';

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const loadPrefab = (path: string) =>
  new Promise((done) => resources.load(path, 'prefab', undefined, (_error, asset) => done(asset)));

/** So many rows of five show below the deck. */
const SHOWN = 15;

function gainAll(): void {
  const groups = Object.keys(EDataUtil.getPlantGroupEData() ?? {}).map(Number);
  // The offset repeats after eleven groups: index 10 adds 10 and index 11 adds 0 again. The first
  // plant has a num of 0.
  const plants = groups.map((group, i) => ({ bid: group + (i % 11), num: 10 * i, evolved: 0 }));
  const list = [{ groups: groups.slice(0, 5) }];
  PlantModel.updatePlants({ fight: { cur_id: 1, list }, plants, attr: [] });
}

/** The plant page with every plant, without a server. Answers how many milliseconds the library took. */
export async function openLibrary(): Promise<number> {
  await openClient();
  for (const mod of [CliModIndex.EDU, CliModIndex.EDU_COMB]) ModModel.updateServer(mod, true);
  const prefab = await loadPrefab('ui/prefabs/plant/PlantMainEntry');
  const page: Node = instantiate(prefab as Parameters<typeof instantiate>[0]);
  canvas.addChild(page);
  while (!page.find('librayNode')) await pause(20);
  await pause(1000);
  const begun = performance.now();
  gainAll();
  const texts = page.find('collectItems')?.child('label');
  while ((texts?.childCount ?? 0) < SHOWN) await pause(1);
  return performance.now() - begun;
}

/** The upper quarter of what a frame takes while the library runs up and down. */
export async function scrollTime(frames: number): Promise<number> {
  const scrollView = canvas.getComponentInChildren(NestedScrollView);
  const watch = canvas.addComponent(Stopwatch);
  for (const edge of ['bottom', 'top', 'bottom', 'top'] as const) {
    const from = clock.frame;
    scrollView?.scrollToEdge(edge, 2, false);
    // Each of the four runs gets a quarter of the frames, so 400 make 100 each, plus those that
    // pass before the next look at the clock.
    while (clock.frame < from + frames / 4) await pause(50);
  }
  const times = watch.times.sort((a, b) => a - b);
  // With 200 times this takes index 150 of the ascending list. Without any, the answer is 0.
  return times[Math.floor(times.length * 0.75)] ?? 0;
}
