import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { ChestState } from '../../../dataEnum/ChestEnum';
import type { Item, SC16400, SC16401, SC16402 } from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { isMainFree } from '../../main/main/isMainFree';
import { MainMenuID } from '../../main/main/MainEnum';
import { MainModel } from '../../main/main/MainModel';
import { FightBoxEvent } from './FightBoxEvent';

/** A slot with its chest. `time` is when the unlocking ends, or how long it takes before that. */
export type ChestSlot = Item<SC16400, 'chest_list'>;
type WonChest = Item<SC16402, 'items'>;

/** What the chest's dialog was opened with. */
export interface ChestArgs {
  readonly bid: number;
  readonly num: number;
  readonly costNum: number;
  readonly data: ChestSlot;
}

/** The player's battle chests. */
class Model extends BaseModel {
  /** By position. */
  boxData: ChestSlot[] = [];
  /** The chest viewed last: a watched video counts for it. */
  choseData: ChestArgs | null = null;
  /** 1 while the month card is active. */
  vip = 0;
  /** Won chests that still have to fly into their slots. */
  fightBoxPushData: WonChest[] = [];

  clearData(): void {
    this.boxData = [];
    this.choseData = null;
    this.vip = 0;
    this.fightBoxPushData = [];
  }

  get isVip(): boolean {
    return this.vip === 1;
  }

  setBoxList({ vip, chest_list }: Pick<SC16400, 'vip' | 'chest_list'>): void {
    this.boxData = chest_list.toSorted((a, b) => a.chest_pos - b.chest_pos);
    this.vip = vip;
    EventMgr.emit(FightBoxEvent.FightBoxUpdateData);
  }

  /** A chest for an empty slot appears once it has flown there. */
  boxDataChange(change: Omit<SC16401, 'code'>): void {
    const { chest_pos, chest_state, chest_id, time } = change;
    const slot = this.boxData.find((other) => other.chest_pos === chest_pos);
    if (!slot) return;
    const wasEmpty = slot.chest_id === 0;
    Object.assign(slot, { chest_state, chest_id, time });
    if (!wasEmpty) EventMgr.emit(FightBoxEvent.FightBoxUpdateData);
  }

  setPushData({ items }: Pick<SC16402, 'items'>): void {
    this.fightBoxPushData = items;
    this.showWon();
  }

  /** Lets won chests fly in when the player can see it. */
  showWon(): void {
    const isSeen = MainModel.menuID === MainMenuID.Fight && isMainFree();
    if (this.fightBoxPushData.length > 0 && isSeen) uiManager.open(UIID.UIFightBoxPushView);
  }

  animDequeue(): WonChest | undefined {
    return this.fightBoxPushData.shift();
  }

  /** No slot is free for another chest. */
  get isFull(): boolean {
    return this.boxData.every(({ chest_id }) => chest_id !== 0);
  }

  /** The first slot whose chest can start unlocking; 0 if there is none. */
  getPos(): number {
    return this.posOf(ChestState.LOCKED);
  }

  /** The slot that deserves attention next. An empty one explains how chests are won. */
  get nextPos(): number {
    const { READY, UNLOCKING } = ChestState;
    return this.posOf(READY) || this.getPos() || this.posOf(UNLOCKING) || 1;
  }

  private posOf(state: ChestState): number {
    return this.boxData.find(({ chest_state }) => chest_state === state)?.chest_pos ?? 0;
  }
}

export const FightBoxModel = new Model();
