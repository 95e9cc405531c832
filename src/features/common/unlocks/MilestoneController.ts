import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { RoleEvent } from '../../account/role/RoleEvent';
import { isMainBare } from '../../main/main/isMainFree';
import type { MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';
import { MilestoneModel } from './MilestoneModel';
import { ModEvent } from './ModEvent';
import { tellMod } from './tellMod';

/** Makes sure that a new tier or mode gets its celebration. */
class Controller extends BaseController {
  initListener(): void {
    EventMgr.on(RoleEvent.DAN_LEVEL_UP, this.onTier, this);
    EventMgr.on(ModEvent.ADD_NEW_MOD, this.onMode, this);
    EventMgr.on(MainEvent.MAIN_FREE, this.tryShow, this);
    EventMgr.on(MainEvent.ON_MENU_SELECT, this.onPage, this);
  }

  private onPage(page: MainMenuID): void {
    MilestoneModel.page = page;
    this.tryShow();
  }

  private onTier(tier: number): void {
    MilestoneModel.tier = tier;
    this.tryShow();
  }

  private onMode(mod: CliModIndex): void {
    MilestoneModel.addMode(mod);
    this.tryShow();
  }

  private tryShow(): void {
    if (!MilestoneModel.isDue || !isMainBare()) return;
    uiManager.open(UIID.UIMilestone, null, (_error, view) => {
      if (!view) this.forget();
    });
  }

  /** The celebration can't be shown, but the modes are open. */
  private forget(): void {
    const modes = [...MilestoneModel.modes];
    MilestoneModel.clearData();
    EventMgr.emit(RoleEvent.UPDATE_BASE);
    for (const mod of modes) tellMod('ENABLED', mod);
  }
}

export const MilestoneController = new Controller();
