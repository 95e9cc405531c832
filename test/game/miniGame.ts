import type { FakeMiniGame } from '../../engine/testing';

/** The modules of the platforms' classes; the game's build for one of them begins with its own. */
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
  /** Called at each start with a new runtime, before the game sees it. */
  prepare?(runtime: FakeMiniGame): void;
}

/** Before the client loads. What it returns lets the runtime answer what the client asked while it loaded. */
export async function startMiniGame({ name, prepare }: MiniGame, now: number): Promise<() => void> {
  const { useFakeMiniGame, useManualTime } = await import('../../engine/testing');
  const time = useManualTime(now);
  prepare?.(useFakeMiniGame(name));
  await classes[name]();
  return () => time.step(1);
}
