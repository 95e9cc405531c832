import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { isMainBare, isMainFree } from '../../main/main/isMainFree';
import type { MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';
import { MilestoneModel } from './MilestoneModel';
import { ModEvent } from './ModEvent';
import { tellMod } from './tellMod';

/** Makes sure that players see what they have reached: a new tier first, then what it has opened. */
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
    if (!isMainBare()) return;
    if (MilestoneModel.isDue) {
      uiManager.open(UIID.UIMilestone, null, (_error, view) => {
        if (!view) this.forget();
      });
    } else if (MilestoneModel.places.length > 0) {
      // Something else may be opening over the main view right now.
      gameUtil.addLaterCallback(this.openPlaces, this);
    }
  }

  /** The celebration can't be shown, but the modes are open. */
  private forget(): void {
    MilestoneModel.tier = null;
    EventMgr.emit(RoleEvent.UPDATE_BASE);
    this.unlock(MilestoneModel.modes);
  }

  private openPlaces(): void {
    if (isMainFree()) this.unlock(MilestoneModel.places);
  }

  /** Their locks may go now. */
  private unlock(mods: CliModIndex[]): void {
    for (const mod of mods.splice(0)) {
      tellMod('ENABLED', mod);
      tellMod('UPDATE', mod);
    }
  }
}

export const MilestoneController = new Controller();
