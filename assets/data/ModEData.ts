import { CliModIndex as Mod } from '../../src/dataEnum/ModEDataEnum';
import type { Data } from '../../src/dataEnum/tables';
import { openTip } from './lang/rows/features';

/** Features whose red points also show on the feature that leads to them. */
const within: Partial<Record<Mod, Mod[]>> = {
  [Mod.MAIN_EDU]: [Mod.EDU, Mod.EDU_FOSSIL, Mod.STAR, Mod.EDU_COMB],
  [Mod.MAIN_SOCIAL]: [Mod.FRIEND, Mod.UNION],
  [Mod.EDU]: [Mod.EDU_FIGHT],
  [Mod.FRIEND]: [Mod.FRIEND_SELF, Mod.FRIEND_GIFT, Mod.FRIEND_APPLY],
};

/** Shown with a lock while closed; the others are hidden. */
const locked = new Set([
  Mod.MAIN_SHOP,
  Mod.MAIN_EDU,
  Mod.MAIN_FIGHT,
  Mod.MAIN_ACTIVITY,
  Mod.MAIN_SOCIAL,
  Mod.DAILY,
  Mod.DAILY_EXPLORE,
  Mod.EDU_FOSSIL,
  Mod.STAR,
  Mod.RISK,
  Mod.ARENA,
  Mod.UNION,
  Mod.UNION_DUNG,
  Mod.PVP,
  Mod.TEAM,
]);

const features = Object.values(Mod).filter((mod): mod is Mod => typeof mod === 'number');

export const ModEData: Data<'ModEData'> = {
  ModEData: Object.fromEntries(
    features.map((mod) => [
      mod,
      {
        mods: within[mod] ?? [],
        disabled_type: locked.has(mod) ? 1 : 0,
        is_activity: 0,
        open_tip: openTip(mod),
      },
    ]),
  ),
};
