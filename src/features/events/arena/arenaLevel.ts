import { EDataUtil } from '../../../util/EDataUtil';

/** The level that all plants have in the arena. */
export const arenaLevel = (): number =>
  EDataUtil.getArenaStaticEDataEData('plant_lev')?.[0]?.[1] ?? 1;

/** How many losses or wins end a run. */
export function arenaLimits(): { losses: number; wins: number } {
  const [losses, wins] = EDataUtil.getArenaStaticEDataEData('end_condition') ?? [];
  return { losses: losses?.[1] ?? 0, wins: wins?.[1] ?? 0 };
}
