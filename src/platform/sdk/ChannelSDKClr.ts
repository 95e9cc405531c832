import { audio, endGame, engineEvents, log, NativeEvent, raise } from '../../../engine';
import { Config } from '../../Config';
import { EventMgr } from '../../core/EventMgr';
import { MessageEvent } from '../../core/MessageEvent';
import { UpgradeEvent } from '../../core/UpgradeEvent';
import { langEnum } from '../../dataEnum/LangEnum';
import { LoginEvent } from '../../features/start/login/LoginEvent';
import { assetsMgr } from '../../fight';
import { offerRetry } from '../../ui/roadDialog';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { gameUtil } from '../../util/gameUtil';
import { ChannelSDK } from './ChannelSDK';
import { newOrder, OrderDesk } from './OrderDesk';
import { RewardedVideos } from './RewardedVideos';
import { type Data, extraData, miniGameOrder, nativeOrder, recordOf, userData } from './records';
import { DataType, SDKFlag } from './SDKEvent';

export { DataType };

const textOf = (value: unknown) => String(value ?? '');

/** The device's own answer replaces what the platform knew. */
const keep = (field: 'DeviceID' | 'IMSI' | 'Operator' | 'Network', key: string) => (data: Data) => {
  Config[field] = textOf(data[key]);
};

/**
 * The game's side of the channel SDK: login, payment, reports, exit and rewarded videos. Messages
 * from the SDK may contain login tokens, so they are never logged.
 */
class SDKController extends RewardedVideos {
  /** Whether the SDK has started. */
  sdkInit = false;
  /** Whether a login is waiting for the SDK. */
  logging = false;
  /** Whether the SDK has verified the player. */
  logged = false;
  private readonly desk = new OrderDesk();
  /** Logs an account in to the game. Set by the login controller. */
  loginAccount: (account: string) => void = () => raise(new Error('loginAccount has not been set'));

  private readonly actions = new Map<unknown, (data: Data) => void>([
    [SDKFlag.ON_RESULT, (data) => this.onResult(data)],
    [SDKFlag.ON_AUTH_RESULT, (data) => this.onAuthResult(data)],
    [SDKFlag.ON_LOGOUT, (data) => this.onLogout(data)],
    [SDKFlag.DEVICE_ID, keep('DeviceID', 'device_id')],
    [SDKFlag.IMSI, keep('IMSI', 'imsi')],
    [SDKFlag.OPERATOR, keep('Operator', 'operator')],
    [SDKFlag.NETWORK_TYPE, keep('Network', 'network_type')],
    [SDKFlag.EXIT_GAME, () => this.exit()],
    [SDKFlag.ON_EXIT_GAME, () => this.onExitGame()],
  ]);

  /** Called once when the module loads, so that the SDK starts as early as possible. */
  init(): void {
    engineEvents.on(NativeEvent.RECEIVE_SDK_JSON, this.onReceiveSDKJsonStr, this);
    engineEvents.on(NativeEvent.XYX_SDK_JSON, this.onReceiveSDKJson, this);
    EventMgr.on(UpgradeEvent.REMOTE_CONFIG_INIT, this.onConfigInit, this);
    ChannelSDK.init();
  }

  initListener(): void {}

  onReceiveSDKJsonStr(text: string): void {
    const message = recordOf(text);
    if (message) this.onReceiveSDKJson(message);
    else log.error(`onReceiveSDKJson jsonStr: ${text.length} characters that aren't a message`);
  }

  onReceiveSDKJson(message: Data): void {
    const { action } = message;
    log.info('onReceiveSDKJson', action);
    const data = recordOf(message.data) ?? {};
    const act = this.actions.get(action);
    if (act) act(data);
    else this.onVideoReport(action, data.id);
  }

  /** Uses the SDK if there is one, otherwise an account name typed by the player. */
  login(): void {
    this.logging = Config.HasSDK;
    uiManager.open(UIID.UILoginTouch);
    EventMgr.emit(LoginEvent.LOGIN_TIP, gameUtil.getI18nString(langEnum.UI_LOGIN_ACCOUNT));
    if (Config.HasSDK) {
      if (this.sdkInit) ChannelSDK.login();
    } else {
      uiManager.open(UIID.UILoginSDK, (_error, view) => {
        if (!view) {
          offerRetry(() => this.login());
          return;
        }
        uiManager.close(UIID.UILauncher);
        uiManager.close(UIID.UILoginTouch);
      });
    }
    const { sdkInit, logged, logging } = this;
    log.info('login HasSDK:', Config.HasSDK, { sdkInit, logged, logging });
  }

  logout(): void {
    if (Config.HasSDK) ChannelSDK.logout();
  }

  /** Returns to the launcher without reloading the game. */
  onSwitchAccount(): void {
    uiManager.closeAll();
    assetsMgr.unuse();
    uiManager.open(UIID.UILauncher);
    uiManager.open(UIID.UIMessage);
  }

  /** Reloads the entire game. */
  restart(): void {
    log.info('The game restarts');
    audio.stopAll();
    uiManager.closeAll();
    ChannelSDK.restart();
  }

  /** The result doesn't come from here: the game server sends what has been bought. */
  pay(
    id: number | string,
    name: string,
    desc: string,
    price: number,
    extraId: number | string = 0,
  ): void {
    log.info('pay', { id, name, desc, price, extraId });
    const product = { id, name, desc, price, extraId, order: newOrder() };
    if (Config.HasSDK) ChannelSDK.pay(Config.IsXYX ? miniGameOrder(product) : nativeOrder(product));
    else this.desk.buy(product);
  }

  /** Reports a milestone of the player's role. */
  submitExtraData(type: DataType): void {
    ChannelSDK.submitExtraData(JSON.stringify(extraData(type)));
  }

  openUserCenter(): void {
    ChannelSDK.openUserCenter(JSON.stringify(userData()));
  }

  openCustomerService(): void {
    ChannelSDK.openCustomerService(JSON.stringify(userData()));
  }

  /** Exits in the way the SDK requires. If it has no way of its own, it calls back and `exit` follows. */
  sdkExit(): void {
    ChannelSDK.exit();
  }

  /** Asks the player to confirm leaving. If another dialog is waiting for an answer, it stays. */
  exit(): void {
    if (uiManager.isOpen(UIID.UITopNotify)) return;
    const texts = gameUtil.i18n
      ? { desc: gameUtil.getI18nString(langEnum.UI_QUIT_GAME) }
      : { title: 'Notice', desc: 'Quit game?', confirmText: 'Confirm', cancelText: 'Cancel' };
    uiManager.open(UIID.UITopNotify, {
      ...texts,
      hideClose: true,
      confirmCallback: () => this.exitGame(),
      cancelCallback: () => {},
    });
  }

  exitGame(): void {
    this.onExitGame();
    endGame();
  }

  private onExitGame(): void {
    this.submitExtraData(DataType.EXIT_GAME);
    ChannelSDK.onExit();
  }

  private onResult(data: Data): void {
    this.sdkInit = true;
    const config = recordOf(data.config);
    if (Array.isArray(config?.video)) this.takeUnits(config.video);
    else if (config) log.error('小游戏没广告参数', Config.Channel);
    this.initDevice();
    if (this.logging) this.login();
  }

  private initDevice(): void {
    Config.DeviceID = ChannelSDK.getDeviceID();
    Config.IMSI = ChannelSDK.getIMSI();
    Config.Operator = ChannelSDK.getOperator();
    Config.Network = ChannelSDK.getNetworkType();
    Config.RunPlatform = ChannelSDK.getOSName();
    Config.OSVersion = ChannelSDK.getOSVersion();
    Config.Model = ChannelSDK.getPhoneType();
    Config.Brand = ChannelSDK.getPhoneBrand();
  }

  private onAuthResult(data: Data): void {
    if (data.suc) {
      Config.UserID = textOf(data.userID);
      Config.UserName = textOf(data.userName);
      Config.SDKUserID = textOf(data.sdkUserID);
      Config.SDKUserName = textOf(data.sdkUserName);
      Config.SDKCID = textOf(data.sdkCID);
      Config.SDKExtArgs = textOf(data.sdkExtArgs);
      Config.SandBox = textOf(data.sandBox);
      Config.Token = textOf(data.token);
      this.loginAuthSuccess();
    } else this.loginAuthFail(`sdk登录验证失败: ${textOf(data.msg)}`);
    this.logging = false;
  }

  private loginAuthSuccess(): void {
    this.loginAccount(Config.SDKUserID);
    this.logged = true;
    uiManager.close(UIID.UILoginTouch);
  }

  /** The overlay stays open: tapping it tries again. */
  private loginAuthFail(text: string): void {
    log.error(`loginAuthFail: ${text}`);
    EventMgr.emit(LoginEvent.LOGIN_TIP, gameUtil.getI18nString(langEnum.UI_LOGIN_FAIL));
  }

  private onLogout(data: Data): void {
    if (!data.suc) {
      EventMgr.emit(MessageEvent.MESSAGE_TIP, textOf(data.msg));
      return;
    }
    this.logged = false;
    this.logging = false;
    this.restart();
  }
}

export const ChannelSDKClr = new SDKController();
ChannelSDKClr.init();
