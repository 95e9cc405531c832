import { clock, storage } from '../../../../engine';
import { Config } from '../../../Config';
import { BaseModel } from '../../../core/BaseModel';
import { assetsMgr } from '../../../fight';
import type { Item, SC10900 } from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';

type FightRecord = Item<SC10900, 'role'>[];

/** When the player last postponed the notice; 0 if they haven't. */
const TIME_KEY = 'INNER_NOTICE_TIME';
const DAY_MS = 86_400_000;

/** How many days the player can postpone the notice. */
export const QUIET_DAYS = 7;

class Model extends BaseModel {
  fightRecord: FightRecord | null = null;
  /** On the very first visit, the player should get to play instead. */
  isFirstVisit = false;

  clearData(): void {
    this.fightRecord = null;
  }

  /** From the next start on, players who have fought get the notice. The tutorial doesn't count. */
  battleOver(): void {
    if (storage.get(TIME_KEY) === null && !assetsMgr.checkIsTutorials()) storage.set(TIME_KEY, '0');
  }

  /** Shows the operator's notice, if there is one and it is new or due again. */
  openNotice(): void {
    const quietSince = storage.get(TIME_KEY);
    this.isFirstVisit ||= quietSince === null;
    if (!Config.innerNoticeURL || this.isFirstVisit) return;
    const due = !quietSince || Number(quietSince) + QUIET_DAYS * DAY_MS < clock.wall();
    if (Config.newNotice || due) this.showNotice();
  }

  showNotice(): void {
    if (Config.innerNoticeType === 0) {
      uiManager.open(UIID.UINotice);
    } else uiManager.open(UIID.UINoticeText);
  }

  /** The player has read the notice, and may have postponed it. */
  putOff(quiet: boolean): void {
    Config.newNotice = false;
    storage.set(TIME_KEY, String(quiet ? clock.wall() : 0));
  }

  updateFightRecord({ role }: SC10900): void {
    this.fightRecord = role;
    uiManager.open(UIID.UIFightRecord, role);
  }
}

export const NoticeModel = new Model();
