import { playSoundEffects } from '../../core/playSoundEffects';
import { protoRegister } from '../../proto/ProtoMessages';
import { AttrVO } from '../../proto/ProtoVO';
import { setPlantAttributes } from '../../rules/attributes';
import { EDataUtil } from '../../util/EDataUtil';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import type { LevRoleData } from '../roleData/LevRoleData';
import type { PlayRoleData } from '../roleData/PlayRoleData';

/** Calculates a plant's attributes from its card, and copies the card's skills. */
export function calcPlayAttrAndSkill(plant: PlayRoleData, copySkills = true): void {
  const card = getLevRoleData(plant.getBid(), plant.getMapType());
  const group = EDataUtil.getPlantAttrGroup(Number(plant.getCfg('group')));
  if (!card?.attr || !group) return;
  plant.attr ??= protoRegister.get(AttrVO);
  setPlantAttributes(plant.attr, { attr: card.attr, lev: card.lev }, plant.lev, group);
  if (copySkills) plant.changeSkill(card.skills);
}

/** Recalculates the plants of changed cards. The kinds are listed at the index of their side. */
export function refreshPlayAttr(bids: readonly (readonly number[] | undefined)[]): void {
  for (const [side, kinds] of bids.entries()) {
    const plants = assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_PLAY);
    if (!kinds?.length || !plants) continue;
    for (const plant of plants) {
      // A plant that has been merged stays hidden until the server removes it.
      const record = plant?.getVisible() ? plant.getData() : null;
      if (!plant || !record || !kinds.includes(record.getBid())) continue;
      calcPlayAttrAndSkill(record, false);
      plant.refresh();
      plant.playEffect();
    }
    _playAudio();
  }
}

/** The card for a kind of plant. */
export function getLevRoleData(bid: number, side: MapType = MapType.MAP_SELF): LevRoleData | null {
  return assetsMgr.getMapRole(side, PoolType.TYPE_ROLE_LEV, bid)?.getData() ?? null;
}

export function _playAudio(name = 'levRoleUpgrade'): void {
  playSoundEffects(name);
}
