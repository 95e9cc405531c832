import { PoolType } from '../util/PoolType';
import type { MapType } from './enums';
import type { Card, Caster, Monster, Unit, Units } from './types';

const is = (caster: Caster | null | undefined, kind: PoolType) =>
  caster?.getData()?.getType() === kind;

/** The kind of a unit is taken from its record, so that nobody has to import the classes. */
export const isPlant = (unit: Caster | null | undefined): unit is Units[PoolType.TYPE_ROLE_PLAY] =>
  is(unit, PoolType.TYPE_ROLE_PLAY);

export const isCard = (unit: Caster | null | undefined): unit is Card =>
  is(unit, PoolType.TYPE_ROLE_LEV);

export const isMonster = (unit: Caster | null | undefined): unit is Monster =>
  is(unit, PoolType.TYPE_ROLE_MONSTER);

/** An object summoned onto a path by a plant. */
export const isMapRole = (unit: Caster | null | undefined): unit is Units[PoolType.TYPE_ROLE_MAP] =>
  is(unit, PoolType.TYPE_ROLE_MAP);

/** False for a side, and for the uid of a dead unit. */
export const isUnit = (caster: Caster | number | null | undefined): caster is Unit =>
  typeof caster === 'object' && !!caster?.getData();

/** The side whose paths the unit walks or shoots at, even on the section that partners share. */
export const homeOf = (caster: Caster): MapType =>
  caster.getData()?.getMapType() ?? caster.getMapType();

/** The `UnitType` of a monster or summoned object, from its row; 0 if it has none. */
export const unitType = (unit: Unit): number => Number(unit.getData()?.getCfg('type') ?? 0);
