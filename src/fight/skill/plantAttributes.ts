import { MapType } from '../enums';
import type { LevRoleData } from '../roleData/LevRoleData';
import type { PlayRoleData } from '../roleData/PlayRoleData';

/** Works out a plant's attributes by its card, and copies the card's skills. */
export function calcPlayAttrAndSkill(_plant: PlayRoleData, _copySkills = true): void {}

/** Cards have changed: works their plants out anew. The kinds stand at the index of their side. */
export function refreshPlayAttr(_bids: readonly (readonly number[] | undefined)[]): void {}

/** The card of a kind. */
export function getLevRoleData(
  _bid: number,
  _side: MapType = MapType.MAP_SELF,
): LevRoleData | null {
  return null;
}

export function _playAudio(_name = 'levRoleUpgrade'): void {}
