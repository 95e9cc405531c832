import { clock, storage } from '../../../../engine';
import { Config } from '../../../Config';
import { BaseModel } from '../../../core/BaseModel';
import { assetsMgr } from '../../../fight';
import type { Item, SC10900 } from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { isMainFree } from '../main/isMainFree';

type FightRecord = Item<SC10900, 'role'>[];

/** When the player last asked for some days without the notice; 0 if not. */
const TIME_KEY = 'INNER_NOTICE_TIME';
const DAY_MS = 86_400_000;

/** For so many days the player can put the notice off. */
export const QUIET_DAYS = 7;

class Model extends BaseModel {
  fightRecord: FightRecord | null = null;
  /** The notice waits for the main view. */
  private isOwed = false;

  clearData(): void {
    this.fightRecord = null;
  }

  /** Who opens the game for the first time wants to play: the notice comes after the first battle. */
  private get isFirstVisit(): boolean {
    return storage.get(TIME_KEY) === null;
  }

  /** Those of the tutorial don't count: it leads on to the first real one. */
  battleOver(): void {
    if (!this.isFirstVisit || assetsMgr.checkIsTutorials()) return;
    storage.set(TIME_KEY, '0');
    this.isOwed = true;
  }

  showOwed(): void {
    if (!this.isOwed || !isMainFree()) return;
    this.isOwed = false;
    this.openNotice();
  }

  /** Shows the operator's notice, if there is one, when it is new or its time has come. */
  openNotice(): void {
    if (!Config.innerNoticeURL || this.isFirstVisit) return;
    const quietSince = storage.get(TIME_KEY);
    const due = !quietSince || Number(quietSince) + QUIET_DAYS * DAY_MS < clock.wall();
    if (Config.newNotice || due) this.showNotice();
  }

  showNotice(): void {
    if (Config.innerNoticeType === 0) {
      uiManager.open(UIID.UINotice);
    } else uiManager.open(UIID.UINoticeText);
  }

  /** The notice was read. */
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
