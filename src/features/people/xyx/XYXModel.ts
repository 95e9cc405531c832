import { Config } from '../../../Config';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Item, SC11309 } from '../../../proto/ProtoMessages';
import { XYXEvent } from './XYXEvent';

/** The state of a reward. */
export const InviteStatus = { NOT_REACHED: 0, CLAIM: 1, CLAIMED: 2 } as const;
/** The state of the game in the platform's collection. With any other value, it isn't in there. */
const CollectStatus = { CLAIM: 1, CLAIMED: 2 } as const;

type Invitations = Pick<SC11309, 'num' | 'items'>;

/** The rewards for collecting the game and for inviting friends, on platforms that support both. */
class Model extends BaseModel {
  private collectStatus = 0;
  private _inivteData: Invitations | null = null;
  private readonly _inviteItems = new Map<number, Item<SC11309, 'items'>>();

  clearData(): void {
    this.collectStatus = 0;
    this._inivteData = null;
    this._inviteItems.clear();
  }

  updateCollectStatus(status: number): void {
    this.collectStatus = status;
    EventMgr.emit(XYXEvent.COLLECT_STATUS);
  }

  getCollectStatus(): number {
    return this.collectStatus;
  }

  /** Whether the player can still get a reward for collecting the game. */
  hasCollect(): boolean {
    return Config.IsWX && this.collectStatus !== CollectStatus.CLAIMED;
  }

  getCollectRP(): number {
    return this.collectStatus === CollectStatus.CLAIM ? 1 : 0;
  }

  get inivteData(): Invitations | null {
    return this._inivteData;
  }

  set inivteData(data: Invitations | null) {
    this._inivteData = data;
    this._inviteItems.clear();
    for (const item of data?.items ?? []) this._inviteItems.set(item.id, item);
    EventMgr.emit(XYXEvent.INVITE_DATA_UPDATE);
  }

  updateInviteStatus(id: number, status: number): void {
    const item = this._inviteItems.get(id);
    if (!item) return;
    item.status = status;
    EventMgr.emit(XYXEvent.INVITE_STATUS_UPDATE, id);
  }

  getInviteItem(id: number): Item<SC11309, 'items'> | undefined {
    return this._inviteItems.get(id);
  }

  /** How many rewards are waiting, or whether this one is. */
  getInviteRPNum(id?: number): number {
    const items = [...this._inviteItems.values()];
    return items.filter((item) => item.status === InviteStatus.CLAIM && (id ?? item.id) === item.id)
      .length;
  }

  /** Visible while there is a reward left to get. */
  inviteVisible(): boolean {
    const items = [...this._inviteItems.values()];
    return Config.IsWX && items.some(({ status }) => status !== InviteStatus.CLAIMED);
  }
}

export const XYXModel = new Model();
