import { Config } from '../Config';
import { EventMgr } from '../core/EventMgr';
import { CliModIndex } from '../dataEnum/ModEDataEnum';
import { PlatformEvent } from '../platform/PlatformEvent';
import { isShieldUI } from '../ui/isShieldUI';
import { LoginEvent } from './login/LoginEvent';
import { ModRPURL } from './mod/ModEnum';
import { ModModel } from './mod/ModModel';
import { ModRPModel } from './mod/ModRPModel';

/** By what each feature opens, arrives and shows a red point. New features put their rows here. */
class Rules {
  initListener(): void {
    EventMgr.once(LoginEvent.LOCAL_CONFIG_INIT, this.onInit, this);
    if (Config.IsInitPlatform) this.onInitPlatform();
    else EventMgr.once(PlatformEvent.INITED, this.onInitPlatform, this);
  }

  /** Those that open come first: counts on the same event must see the new state. */
  onInit(): void {
    this.bindRedPoints();
  }

  /** Rows that hold in mini games only. */
  onInitPlatform(): void {}

  private bindRedPoints(): void {
    const bind = ModRPModel.bindVisible.bind(ModRPModel);
    bind(CliModIndex.MAIN_EDU, null, null, ModRPURL.Red3);
    bind(CliModIndex.MAIN_SOCIAL, null, null);
    bind(CliModIndex.EDU, null, null);
    bind(CliModIndex.FRIEND, null, null);
  }
}

export const Setting = new Rules();
Setting.initListener();

/** Whether a view must not open: for this build, or while its feature is closed. */
export function isShield(view?: number): boolean {
  return isShieldUI(view) || !ModModel.enabledUIID(view);
}
