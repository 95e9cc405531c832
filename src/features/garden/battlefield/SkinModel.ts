import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { SkinStatus } from '../../../dataEnum/SkinStatus';
import type { Item, SC10504 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { PushEvent } from '../../gains/push/PushEvent';
import { PlantEvent } from '../plant/PlantEvent';

type Skin = Item<SC10504, 'skin'>;

/** The battlefield skins that the player owns. */
class Model extends BaseModel {
  readonly skins = new Map<number, Pick<Skin, 'id' | 'status'>>();
  /** The skin in use. */
  skinID = 0;
  defSkinID = 0;
  /** How many skins are owned, and how many there are, as counted by the server. */
  skinNum = 0;
  skinCount = 0;
  /** The new skin that the player is about to look at. */
  wanted = 0;

  /** The skins arrive again after each login. */
  clearData(): void {}

  initSkin({ now, total, skin: list }: Pick<SC10504, 'now' | 'total' | 'skin'>): void {
    this.skinNum = now;
    this.skinCount = total;
    this.skins.clear();
    for (const { id, status } of list) {
      this.skins.set(id, { id, status });
      if (status === SkinStatus.USED) this.skinID = id;
    }
    this.defSkinID = list[0]?.id ?? this.defSkinID;
    EventMgr.emit(PlantEvent.UPDATE_SKINS);
  }

  updateSkins(list: readonly Skin[]): void {
    for (const { id, status } of list) this.updateSkin(id, status);
  }

  /** With `push`, a new skin is shown as a gain. */
  updateSkin(id: number, status: number, push = true): void {
    const isNew = !this.skins.has(id);
    this.skins.set(id, { id, status });
    if (isNew) {
      this.skinNum++;
      EventMgr.emit(PlantEvent.SKIN_ACTIVE, id);
    }
    if (status === SkinStatus.USED) {
      this.skinID = id;
      EventMgr.emit(PlantEvent.SKIN_USED, id);
    }
    if (push && isNew) EventMgr.emit(PushEvent.PUSH_REWARD, { bid: id, cur: 0, num: 1 });
  }

  getSkin(id: number): Pick<Skin, 'id' | 'status'> | undefined {
    return this.skins.get(id);
  }

  hasSkin(id: number): boolean {
    return this.skins.has(id);
  }

  /** Whether the skin is owned but not in use. */
  isNotUsed(id: number): boolean {
    return this.hasSkin(id) && this.skinID !== id;
  }

  /** Sorted as text. */
  getActiveSkins(): number[] {
    return [...this.skins.keys()].sort((a, b) => (String(a) < String(b) ? -1 : 1));
  }

  getNotCollecSkins(): number[] {
    const ids = Object.keys(EDataUtil.getPlantSkinEData() ?? {}).map(Number);
    return ids.filter((id) => !this.hasSkin(id)).sort((a, b) => a - b);
  }
}

export const SkinModel = new Model();
