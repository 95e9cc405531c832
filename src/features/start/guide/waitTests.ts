import { assetsMgr } from '../../../fight';
import { MapType } from '../../../fight/enums';
import type { LevRole } from '../../../fight/roles/LevRole';
import { PoolType } from '../../../util/PoolType';
import { RoleModel } from '../../account/role/RoleModel';
import { isMainFree } from '../../main/main/isMainFree';
import { viewName2Id } from './guideData';

/** `args` come from the tutorial's data, `told` from the event: empty if the test is just tried. */
type Test = (args: readonly unknown[], told: readonly unknown[]) => boolean;

/** The data give operators as strings. Unknown ones never match. */
export function doBoolOperator(operator: unknown, value: number, limit: number): boolean {
  if (operator === '>=') return value >= limit;
  if (operator === '<=') return value <= limit;
  if (operator === '==') return value === limit;
  return operator === '<' && value < limit;
}

const sideOf = (side: unknown) => (side === undefined ? MapType.MAP_SELF : (side as MapType));

const countPlants = (side: MapType): number =>
  (assetsMgr.getMapRoleTypeRoles?.(side, PoolType.TYPE_ROLE_PLAY) ?? []).filter(Boolean).length;

/** Whether this many plants are on a side. */
export const checkBattleItemCount = (count: number, operator: unknown = '>=', side?: unknown) =>
  doBoolOperator(operator, countPlants(sideOf(side)), count);

/** Whether a side has this much energy. */
export const checkSPCount = (energy: number, side?: unknown): boolean =>
  (assetsMgr.getCharacterData(sideOf(side))?.sp ?? 0) >= energy;

/** Merged plants have at least the second level. */
const hasMerged = (): boolean =>
  (assetsMgr.getMapRoleTypeRoles?.(MapType.MAP_SELF, PoolType.TYPE_ROLE_PLAY) ?? []).some(
    (plant) => (plant?.getLev() ?? 0) > 1,
  );

const isRaised = (level: number): boolean =>
  (assetsMgr.getMapRoleTypeRoles?.(MapType.MAP_SELF, PoolType.TYPE_ROLE_LEV) ?? []).some(
    (card) => ((card as LevRole | null)?.getData()?.lev ?? 0) >= level,
  );

const isEnd: Test = ([wanted], [isWin]) => wanted === undefined || wanted === isWin;
const isOfSide: Test = ([isOwn], [side]) => !!isOwn === (side === MapType.MAP_SELF);
const always: Test = () => true;

/** What a step can wait for, by the name used in its data. */
export const waitTests: Readonly<Record<string, Test | undefined>> = {
  // These are separate names, so that a chapter can wait for both ends.
  onStepDungComplete: isEnd,
  onStepDungComplete1: isEnd,
  onStepDungComplete2: isEnd,
  onStepBattleItemChange: ([count, operator, side]) =>
    checkBattleItemCount(Number(count), operator, side),
  onStepBattleItemCompose: isOfSide,
  /** Also true if it happened before the step began. */
  onStepHasMerged: (_args, [side]) => side === MapType.MAP_SELF || hasMerged(),
  onStepBattleItemRunStatus: isOfSide,
  onStepBattleItemRunEnd: isOfSide,
  onStepBattleChangeHP: isOfSide,
  onStepBattleSPChange: ([energy, side]) => checkSPCount(Number(energy), side),
  /** Whether one of the player's cards has reached this level. */
  onStepCardRaised: ([level]) => isRaised(Number(level)),
  onStepBattleMonsterBorn: always,
  onStepUIClose: ([view], [id]) => viewName2Id(view) === id,
  onStepMainSelect([wanted], [tab]) {
    const idOf = (value: unknown) => (value as { id?: number } | undefined)?.id;
    return idOf(wanted) !== undefined && idOf(wanted) === idOf(tab);
  },
  onStepCreateSuccess: always,
  /** The name was refused because the player has one: the answer to an earlier attempt was lost. */
  onReNameFail: () => !!RoleModel.name,
  /** Nothing that opens by itself covers the main view. */
  onStepMainFree: () => isMainFree(),
};
