import type { FakeMiniGame } from '../../engine/testing';

/** The modules of the platforms' classes. The game's build for a platform starts with its own. */
const classes = {
  wechat: () => import('../../src/platform/miniGame/WechatPlatform'),
  qq: () => import('../../src/platform/miniGame/QQPlatform'),
  bytedance: () => import('../../src/platform/miniGame/BytedancePlatform'),
  huawei: () => import('../../src/platform/miniGame/HuaweiPlatform'),
  mi: () => import('../../src/platform/miniGame/MiPlatform'),
  meizu: () => import('../../src/platform/miniGame/MeizuPlatform'),
  oppo: () => import('../../src/platform/miniGame/OppoPlatform'),
  vivo: () => import('../../src/platform/miniGame/VivoPlatform'),
};

export type MiniGameName = keyof typeof classes;
export const miniGames = Object.keys(classes) as MiniGameName[];

export interface MiniGame {
  readonly name: MiniGameName;
  /** The player logged in to the platform. */
  readonly player?: string;
  /** The launch query of the game. */
  readonly query?: object;
  /** Called at each start with the new runtime, before the game sees it. */
  prepare?(runtime: FakeMiniGame): void;
}

/** Runs before the client loads. `answer` lets the runtime answer requests during the loading. */
export async function startMiniGame({ name, player, query, prepare }: MiniGame, now: number) {
  const testing = await import('../../engine/testing');
  const time = testing.useManualTime(now);
  const runtime = testing.useFakeMiniGame(name, new testing.FakeMiniGame(player));
  if (query) runtime.launch = { scene: 1007, query };
  prepare?.(runtime);
  await classes[name]();
  return { runtime, answer: () => time.step(runtime.delay + 1) };
}
