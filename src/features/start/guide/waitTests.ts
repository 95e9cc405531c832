import { assetsMgr } from '../../../fight';
import { MapType } from '../../../fight/enums';
import type { LevRole } from '../../../fight/roles/LevRole';
import { PoolType } from '../../../util/PoolType';
import { RoleModel } from '../../account/role/RoleModel';
import { isMainFree } from '../../main/main/isMainFree';
import { viewName2Id } from './guideData';

/** `args` stand in the tutorial's data, `told` comes with the event: nothing, when it is only tried. */
type Test = (args: readonly unknown[], told: readonly unknown[]) => boolean;

/** Data write operators as texts. Unknown ones never hold. */
export function doBoolOperator(operator: unknown, value: number, limit: number): boolean {
  if (operator === '>=') return value >= limit;
  if (operator === '<=') return value <= limit;
  if (operator === '==') return value === limit;
  return operator === '<' && value < limit;
}

const sideOf = (side: unknown) => (side === undefined ? MapType.MAP_SELF : (side as MapType));

const countPlants = (side: MapType): number =>
  (assetsMgr.getMapRoleTypeRoles?.(side, PoolType.TYPE_ROLE_PLAY) ?? []).filter(Boolean).length;

/** Whether so many plants stand on a side. */
export const checkBattleItemCount = (count: number, operator: unknown = '>=', side?: unknown) =>
  doBoolOperator(operator, countPlants(sideOf(side)), count);

/** Whether a side has so much energy. */
export const checkSPCount = (energy: number, side?: unknown): boolean =>
  (assetsMgr.getCharacterData(sideOf(side))?.sp ?? 0) >= energy;

/** Merged plants are of the second level at least. */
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

/** What a step may wait for, by the name that its data give. */
export const waitTests: Readonly<Record<string, Test | undefined>> = {
  // Each is heard for itself, so that a chapter can wait for both ends.
  onStepDungComplete: isEnd,
  onStepDungComplete1: isEnd,
  onStepDungComplete2: isEnd,
  onStepBattleItemChange: ([count, operator, side]) =>
    checkBattleItemCount(Number(count), operator, side),
  onStepBattleItemCompose: isOfSide,
  /** Also before the step began. */
  onStepHasMerged: (_args, [side]) => side === MapType.MAP_SELF || hasMerged(),
  onStepBattleItemRunStatus: isOfSide,
  onStepBattleItemRunEnd: isOfSide,
  onStepBattleChangeHP: isOfSide,
  onStepBattleSPChange: ([energy, side]) => checkSPCount(Number(energy), side),
  /** Whether an own card has come so far. */
  onStepCardRaised: ([level]) => isRaised(Number(level)),
  onStepBattleMonsterBorn: always,
  onStepUIClose: ([view], [id]) => viewName2Id(view) === id,
  onStepMainSelect([wanted], [tab]) {
    const idOf = (value: unknown) => (value as { id?: number } | undefined)?.id;
    return idOf(wanted) !== undefined && idOf(wanted) === idOf(tab);
  },
  onStepCreateSuccess: always,
  /** Refused, since the player has one: the answer to an earlier attempt was lost. */
  onReNameFail: () => !!RoleModel.name,
  /** Nothing that opens by itself lies over the main view. */
  onStepMainFree: () => isMainFree(),
};
