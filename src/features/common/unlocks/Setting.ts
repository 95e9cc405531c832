import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { PlatformEvent } from '../../../platform/PlatformEvent';
import { isShieldUI } from '../../../ui/isShieldUI';
import { LoginWelfareEvent } from '../../events/loginWelfare/LoginWelfareEvent';
import { LoginWelfareModel } from '../../events/loginWelfare/LoginWelfareModel';
import { FossilEvent } from '../../garden/fossil/FossilEvent';
import { FossilModel } from '../../garden/fossil/FossilModel';
import { GemEvent } from '../../garden/gem/GemEvent';
import { GemModel } from '../../garden/gem/GemModel';
import { PlantEvent } from '../../garden/plant/PlantEvent';
import { PlantModel } from '../../garden/plant/PlantModel';
import { LoginEvent } from '../../start/login/LoginEvent';
import { ModRPURL } from './ModEnum';
import { ModModel } from './ModModel';
import { ModRPModel } from './ModRPModel';

/**
 * By what each feature opens, arrives and shows a red point: `ModModel.bindVisible`, `bindAnim` and
 * `ModRPModel.bindVisible`. Each new feature puts its rows here.
 */
class Rules {
  initListener(): void {
    EventMgr.once(LoginEvent.LOCAL_CONFIG_INIT, this.onInit, this);
    if (Config.IsInitPlatform) this.onInitPlatform();
    else EventMgr.once(PlatformEvent.INITED, this.onInitPlatform, this);
  }

  /** What opens comes first: counts on the same event must see the new state. */
  onInit(): void {
    this.bindFeatures();
    this.bindRedPoints();
  }

  /** Rows that hold in mini games only. */
  onInitPlatform(): void {}

  private bindFeatures(): void {
    const { UPDATE_LOGINWELFAREINFO } = LoginWelfareEvent;
    ModModel.bindVisible(Mod.LGOIN_WELFARE, [UPDATE_LOGINWELFAREINFO], () =>
      LoginWelfareModel.checkVisible(),
    );
  }

  /** Without a count of its own, a feature shows the sum of those within it. */
  private bindRedPoints(): void {
    const bind = ModRPModel.bindVisible.bind(ModRPModel);
    const { FOSSIL_UPDATE_BOX_KEY, FOSSIL_UPDATE_STATUS } = FossilEvent;
    const { UPDATE_PLANTS, UPDATE_PLANT, Group_Red, combGuidRed } = PlantEvent;
    bind(Mod.MAIN_EDU, null, null, ModRPURL.Red3);
    bind(Mod.MAIN_SOCIAL, null, null);
    bind(Mod.LGOIN_WELFARE, [LoginWelfareEvent.UPDATERED], () => LoginWelfareModel.getRedNum());
    bind(Mod.EDU, null, null);
    bind(Mod.EDU_COMB, [Group_Red, combGuidRed], () => PlantModel.getCombRPNum());
    bind(Mod.EDU_FOSSIL, [FOSSIL_UPDATE_BOX_KEY, FOSSIL_UPDATE_STATUS], () =>
      FossilModel.getOpenNum(),
    );
    bind(Mod.STAR, [GemEvent.UPDATE_GEM], () => GemModel.getGemRedNum());
    bind(Mod.FRIEND, null, null);
    bind(Mod.EDU_FIGHT, [UPDATE_PLANTS, UPDATE_PLANT], () => PlantModel.getRPNum());
  }
}

export const Setting = new Rules();
Setting.initListener();

/** Whether a view must not open: for this build, or while its feature is closed. */
export function isShield(view?: number): boolean {
  return isShieldUI(view) || !ModModel.enabledUIID(view);
}
