/*
 * Covers the start of a session with a fading mask and shows how the update and the login are
 * getting on. Progress arrives as events, which `start` connects to the labels and the bar. The
 * fade and the update run side by side, and each ends in `tryLogin`.
 */
import { Graphics, Label, log, ProgressBar, register, tween } from '../../../../engine';
import { Config } from '../../../Config';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { UpgradeEvent } from '../../../core/UpgradeEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ChannelSDKClr } from '../../../platform/sdk/ChannelSDKClr';
import { BaseView } from '../../../ui/BaseView';
import { keepTurning } from '../../../ui/endless';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { Upgrade } from '../../../upgrade/Upgrade';
import { gameUtil } from '../../../util/gameUtil';
import { LoginEvent } from '../login/LoginEvent';

const FADE = 1;

/** Every session starts here: updates the game, then starts the login. */
export class LauncherView extends BaseView {
  private readonly circle = this.bind('circle');
  private readonly tip = this.bind('tip', Label);
  private readonly version = this.bind('version', Label);
  private readonly mask = this.bind('mask', Graphics);
  private readonly progressBar = this.bind('progressBar', ProgressBar);
  private readonly progress = this.bind('progress', Label);
  private faded = false;

  /** Drawn in code, because it must be visible before any picture has loaded. */
  override onLoad(): void {
    // The rectangle reaches one full node size from the origin to each side: a node 700 wide is
    // covered from x = -700 to 700. It takes the colour set on the mask's node.
    const { mask, node } = this;
    const { drawing } = mask;
    drawing.fillColor = mask.node.color;
    drawing.rect(-node.width, -node.height, 2 * node.width, 2 * node.height);
    drawing.fill();
  }

  override start(): void {
    ChannelSDKClr.logged = false;
    // Update and login write to the same label, so the latest text wins.
    EventMgr.on(UpgradeEvent.POGRESS, this.setTip, this);
    EventMgr.on(LoginEvent.LOGIN_TIP, this.setTip, this);
    EventMgr.on(UpgradeEvent.UPDATE_VERSION, this.updateVersion, this);
    EventMgr.on(UpgradeEvent.VERIFY_ASSET_PROGRESS, this.updateVerifyProgress, this);
    EventMgr.on(UpgradeEvent.VERIFY_ASSET_FINISH, this.onVerifyFinish, this);
    keepTurning(this.circle, 1);
    this.setTip(gameUtil.getI18nString(langEnum.UI_LAUNCHER_LOAD));
    this.updateVersion();
    tween(this.mask.node)
      .to(FADE, { opacity: 0 })
      .call(() => {
        this.faded = true;
        this.tryLogin();
      })
      .start();
    // If the update ends after 0.4 s, `faded` is still false and this `tryLogin` does nothing; the
    // fade's own call at 1 s then logs in. After a longer update it is this call that logs in,
    // which needs `Upgrade.finish` to be true by now.
    Upgrade.upgrade(() => {
      this.tryLogin();
      if (Config.HasSDK) silence();
    });
    uiManager.close(UIID.UIFirstScreen);
  }

  setTip(text: string): void {
    this.tip.text = text;
  }

  updateVersion(): void {
    this.version.text = String(Config.LVersion ?? '');
  }

  /** `ratio`: the share of downloaded files that have been verified. */
  updateVerifyProgress(ratio: number): void {
    // `onVerifyFinish` hides the bar by opacity alone, so a new report has to show it again. A
    // ratio of 0.5 fills half the bar and puts 50 into the text.
    this.progressBar.node.opacity = 255;
    this.progressBar.progress = ratio;
    const percent = gameUtil.toDecimal(100 * ratio, 1);
    this.progress.text = gameUtil.getI18nString(langEnum.UI_VERIFY_ASSET_FMT, percent);
  }

  onVerifyFinish(): void {
    this.progressBar.node.opacity = 0;
  }

  /** Called at the end of both the fade and the update: the later one starts the login. */
  private tryLogin(): void {
    if (this.faded && Upgrade.finish) ChannelSDKClr.login();
  }
}

/** Released builds log only what matters. */
function silence(): void {
  const nothing = () => {};
  log.warn = log.debug = nothing;
  console.log = console.warn = console.debug = nothing;
  BaseModel.debug = false;
  // Each model has a flag of its own, so clearing the one on the class isn't enough for those
  // already listed.
  for (const model of BaseModel.Models) model.debug = false;
}

register({ LauncherView });
