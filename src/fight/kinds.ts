import { PoolType } from '../util/PoolType';
import type { MapType } from './enums';
import type { Card, Caster, Monster, Unit, Units } from './types';

const is = (caster: Caster | null | undefined, kind: PoolType) =>
  caster?.getData()?.getType() === kind;

/** What a unit is, by its record: nobody has to import the classes. */
export const isPlant = (unit: Caster | null | undefined): unit is Units[PoolType.TYPE_ROLE_PLAY] =>
  is(unit, PoolType.TYPE_ROLE_PLAY);

export const isCard = (unit: Caster | null | undefined): unit is Card =>
  is(unit, PoolType.TYPE_ROLE_LEV);

export const isMonster = (unit: Caster | null | undefined): unit is Monster =>
  is(unit, PoolType.TYPE_ROLE_MONSTER);

/** An object that a plant has called onto a path. */
export const isMapRole = (unit: Caster | null | undefined): unit is Units[PoolType.TYPE_ROLE_MAP] =>
  is(unit, PoolType.TYPE_ROLE_MAP);

/** Not a side, nor the uid of a unit that has died. */
export const isUnit = (caster: Caster | number | null | undefined): caster is Unit =>
  typeof caster === 'object' && !!caster?.getData();

/** The side whose paths it walks or shoots at, also on the stretch that partners share. */
export const homeOf = (caster: Caster): MapType =>
  caster.getData()?.getMapType() ?? caster.getMapType();

/** `UnitType` of a monster or called object, by its row; 0 for none. */
export const unitType = (unit: Unit): number => Number(unit.getData()?.getCfg('type') ?? 0);
