import { roadSteps } from '../../../assets/data/road';
import { ScreenRewardEData } from '../../../assets/data/seasons';
import { canvas, clock, resources, ScrollView } from '../../../engine';
import { BossBoxModel } from '../../../src/features/events/bossBox/BossBoxModel';
import { IntegralModel } from '../../../src/features/events/integral/IntegralModel';
import { SC10600, SC16300 } from '../../../src/proto/ProtoMessages';
import { UICF } from '../../../src/ui/UICF';
import { UIID } from '../../../src/ui/UIID';
import { uiManager } from '../../../src/ui/uiManager';
import { openClient } from './openClient';
import { Stopwatch } from './Stopwatch';

const CELLS = ['common/RewardItem', 'common/HeadItem', 'plant/PlantItem'].map(
  (name) => `ui/prefabs/${name}`,
);

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

const loadPrefab = (path: string) =>
  new Promise<void>((done) => resources.load(path, 'prefab', undefined, () => done()));

/** Every third reward waits, so that everything moves that can. */
const statusOf = (i: number) => i % 3;

const windows = {
  UIIntegral() {
    const alllist = roadSteps.map(({ score, tier, prize: { item = 10101, count } }, i) => ({
      score,
      level: tier,
      gain: [0, 1, 2].map((lane) => ({
        id: 10 * i + lane,
        status: statusOf(i + lane),
        item: lane < 2 ? [{ id: item, item: count }] : [],
      })),
    }));
    IntegralModel.updateAwardList(SC10600.of({ scoreNow: 2000, scoreMax: 2000, alllist }));
  },

  UIBossBox() {
    const levels = ScreenRewardEData.ScreenRewardBossChestEData?.[1] ?? [];
    const medal_list = levels.slice(1).map(({ lev }) => ({
      lev,
      gain: [0, 1].map((privilege) => ({ privilege, status: statusOf(lev + privilege) })),
    }));
    BossBoxModel.updateDatas(SC16300.of({ round: 1, total_medals: 200, medal_list }));
  },
};

export type Window = keyof typeof windows;
const names = Object.keys(windows) as Window[];
export const listWindows = () => names;

/** The game as it is before somebody opens the window. */
export async function prepare(name: Window): Promise<void> {
  await openClient();
  // The main view has loaded them, and what its icons open.
  const { prefab, preloadRes = [] } = UICF[UIID[name]];
  await Promise.all([...CELLS, prefab, ...preloadRes].map(loadPrefab));
  windows[name]();
}

/** Until the window stands, with its list full. */
export async function openWindow(name: Window): Promise<void> {
  uiManager.open(UIID[name]);
  while (!uiManager.isOpen(UIID[name])) await pause(1);
  const { frame } = clock;
  while (clock.frame < frame + 2) await pause(1);
}

/** What a frame takes while the list runs up and down: half of them take less. */
export async function scrollTime(frames: number): Promise<number> {
  await pause(1000);
  const scrollView = canvas.getComponentInChildren(ScrollView);
  const watch = canvas.addComponent(Stopwatch);
  for (const edge of ['bottom', 'top', 'bottom', 'top'] as const) {
    const from = clock.frame;
    scrollView?.scrollToEdge(edge, 2, false);
    while (clock.frame < from + frames / 4) await pause(50);
  }
  return watch.times.sort((a, b) => a - b)[Math.floor(watch.times.length / 2)] ?? 0;
}
