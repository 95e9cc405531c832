import { assetsMgr } from '../../../fight';
import { MapType } from '../../../fight/enums';
import type { LevRole } from '../../../fight/roles/LevRole';
import type { PlayRole } from '../../../fight/roles/PlayRole';
import { EDataUtil } from '../../../util/EDataUtil';
import { PoolType } from '../../../util/PoolType';
import type { MaskItem } from './GuideMaskView';
import { doBoolOperator } from './waitTests';

interface Condition {
  readonly opreator: string;
  readonly val: number;
}

/** The conditions on the player's plants. */
interface PlayCondition {
  /** Only plants of these merge levels count as candidates. */
  readonly lev?: Condition;
  readonly total_lev?: Condition;
  readonly count?: Condition;
  /** The preferred kinds. */
  readonly ids?: readonly (readonly number[])[];
}

/** The conditions on a card. The level of its kind counts once per plant. */
interface CardCondition {
  readonly lev_lev?: Condition;
  readonly play_lev?: Condition;
  readonly ignore_ids?: readonly number[];
}

/** Changes to the items of the mask that shows the advice. */
export type Advice = Readonly<Record<string, Partial<MaskItem>>>;

const NONE: Condition = { opreator: '<=', val: 0 };
const ANY: Condition = { opreator: '>=', val: 1 };
const holds = ({ opreator, val }: Condition, value: number) => doBoolOperator(opreator, value, val);

const bidOf = (plant: PlayRole) => plant.getData()?.getBid() ?? 0;

/** The candidates, if the garden as a whole meets the rule's conditions. */
function plantsFor({ lev = ANY, total_lev, count }: PlayCondition): PlayRole[] | null {
  const all = assetsMgr.getMapRoleTypeRoles(MapType.MAP_SELF, PoolType.TYPE_ROLE_PLAY) ?? [];
  const plants = all.flatMap((plant) => (plant?.getIsValid() && plant.getVisible() ? plant : []));
  const total = plants.reduce((sum, plant) => sum + plant.getLev(), 0);
  if (total_lev && !holds(total_lev, total)) return null;
  if (count && !holds(count, plants.length)) return null;
  return plants.filter((plant) => holds(lev, plant.getLev()));
}

/** Two equal plants, of a preferred kind if possible, at their lowest level. */
function merge(condition: PlayCondition): Advice | null {
  const first = condition.ids?.flat() ?? [];
  const rank = (plant: PlayRole) => {
    const place = first.indexOf(bidOf(plant));
    return place < 0 ? first.length : place;
  };
  const plants = (plantsFor(condition) ?? []).sort(
    (a, b) => rank(a) - rank(b) || bidOf(a) - bidOf(b) || a.getLev() - b.getLev(),
  );
  const at = plants.findIndex((plant, i) => {
    const next = plants[i + 1];
    return next && bidOf(next) === bidOf(plant) && next.getLev() === plant.getLev();
  });
  const [from_grid, to_grid] = [plants[at], plants[at + 1]].map(
    (plant) => plant?.getData()?.gridId,
  );
  if (from_grid === undefined || to_grid === undefined) return null;
  return {
    guide_finger: { from_grid, to_grid },
    guide_arrow: { grid_id: from_grid },
    guide_arrow2: { grid_id: to_grid },
  };
}

/** A card that the player can afford to raise and has plants of. */
function raise(plays: PlayCondition, condition: CardCondition): Advice | null {
  const { lev_lev = NONE, play_lev = NONE, ignore_ids = [] } = condition;
  const plants = plantsFor(plays);
  const energy = assetsMgr.getCharacterData()?.sp;
  if (!plants || energy === undefined) return null;
  const levelOf = (bid: number) =>
    plants.filter((plant) => bidOf(plant) === bid).length *
    (EDataUtil.getPlantEData(bid)?.lev ?? 1);
  const cards = assetsMgr.getMapRoleTypeRoles(MapType.MAP_SELF, PoolType.TYPE_ROLE_LEV) ?? [];
  const place = cards.findIndex((card) => {
    const data = (card as LevRole | null)?.getData();
    if (!data || ignore_ids.includes(data.getBid())) return false;
    return (
      holds(lev_lev, data.lev) && holds(play_lev, levelOf(data.getBid())) && data.levCost <= energy
    );
  });
  return place < 0 ? null : { guide_finger: { node: `Canvas>card${place}` } };
}

function call(plays: PlayCondition): Advice | null {
  const energy = assetsMgr.getCharacterData()?.sp ?? Number.NaN;
  return plantsFor(plays) && assetsMgr.getCurCallCost() <= energy ? {} : null;
}

/** What a rule of the battle assistant currently advises, if anything. */
export function adviceOf(args: Readonly<Record<string, unknown>>): Advice | null {
  const plays = (args.role_play ?? {}) as PlayCondition;
  if (args.role_lev) return raise(plays, args.role_lev as CardCondition);
  return args.sp_cost ? call(plays) : merge(plays);
}
