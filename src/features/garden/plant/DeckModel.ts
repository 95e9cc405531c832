import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { SC10500, SC10502, SC10503 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { PlantPanel } from './PlantEnum';
import { PlantEvent } from './PlantEvent';

/** The decks that the player takes into battle. */
class Model extends BaseModel {
  /** Groups by slot. Decks count from 1, slots from 0. */
  readonly groups = new Map<number, number[]>();
  /** The current deck. */
  groupID = 1;

  clearData(): void {
    this.groups.clear();
    this.groupID = 1;
  }

  /** Decks missing from the message stay as they are. */
  setDecks({ cur_id, list }: SC10500['fight']): void {
    this.groupID = cur_id;
    for (const [i, { groups }] of list.entries()) this.groups.set(i + 1, [...groups]);
  }

  /** A plant that is already in the deck swaps places. */
  updateGroup({ id, group, index }: Pick<SC10502, 'id' | 'group' | 'index'>): void {
    const deck = this.groups.get(id);
    if (!deck) return;
    const from = deck.indexOf(group);
    const former = deck[index];
    if (from >= 0 && former !== undefined) deck[from] = former;
    deck[index] = group;
    if (id === this.groupID) EventMgr.emit(PlantEvent.UPDATE_GROUP, id);
  }

  /** The whole current deck was replaced. */
  fastGroup(groups: readonly number[]): void {
    this.groups.set(this.groupID, [...groups]);
    EventMgr.emit(PlantEvent.UPDATE_GROUP_ID, this.groupID);
    EventMgr.emit(PlantEvent.SWITCH_PANEL, { id: PlantPanel.Plant });
  }

  updateGroupID({ id }: Pick<SC10503, 'id'>): void {
    this.groupID = id;
    EventMgr.emit(PlantEvent.UPDATE_GROUP_ID, id);
  }

  getGroups(deck: number): readonly number[] | undefined {
    return this.groups.get(deck);
  }

  /** Whether the plant is in the current deck. */
  isInDeck(group: number | string | undefined): boolean {
    return this.groups.get(this.groupID)?.includes(Number(group)) ?? false;
  }

  /** Whether the current deck holds these plants, at any level, in these slots. */
  isSameGroups(plants: readonly number[]): boolean {
    const deck = this.groups.get(this.groupID) ?? [];
    return deck.every((group, slot) => {
      const other = plants[slot];
      return !!other && EDataUtil.getPlantGroup(group) === EDataUtil.getPlantGroup(other);
    });
  }
}

export const DeckModel = new Model();
