import type { CS10213 } from '../../proto/ProtoMessages';
import type { MapType } from '../enums';
import type { MapRoleData } from '../roleData/MapRoleData';
import type { Card, Monster, Unit } from '../types';

/** Reports a death, before the monster leaves: it needs the record. Without a killer it reached the end. */
export function addMonDieData(_monster: Monster, _killer: Unit | number | null): void {}

/** Reports that a called object has ended. */
export function addCallDie(_call: MapRoleData | number): void {}

/** Notes the attacks of a unit whose attacks are counted. */
export function addAtkCount(_unit: Unit, _count: number): void {}

/** Notes the damage total of a deck card. */
export function addAtkVal(_card: Card, _total: string): void {}

/** From time to time the master tells where its monsters are. */
export function syncMonsters(_seconds = 5): void {}

export function _addSyncMonster(_message: CS10213, _side: MapType): void {}

/** Sends what this frame has gathered. */
export function sendReports(): void {}
