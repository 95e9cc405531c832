/*
 * Takes an account through three requests, each started by the success of the one before: the
 * account service, the server list, and message 10100 to the game server. The first answer is kept
 * in `Config`, the servers and the final ticket in `LoginModel`, and `send10100` gathers its
 * arguments from both. Between the list and the message, `ConnectController` opens the connection
 * and calls back through its `login` hook. `initListener` has to run first, because it sets that
 * hook and the one the channel SDK uses to deliver an account.
 */
import { log, storage } from '../../../../engine';
import { Config } from '../../../Config';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { HttpUtil } from '../../../core/HttpUtil';
import { MessageEvent } from '../../../core/MessageEvent';
import { parseJson } from '../../../core/parseJson';
import { UpgradeEvent } from '../../../core/UpgradeEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ChannelSDKClr } from '../../../platform/sdk/ChannelSDKClr';
import { protoLib } from '../../../proto/ProtoLib';
import { CS10100, type SC10100 } from '../../../proto/ProtoMessages';
import { roadDialog } from '../../../ui/roadDialog';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { RoleController } from '../../account/role/RoleController';
import { ChatModel } from '../../people/chat/ChatModel';
import { AnswerLimit } from './AnswerLimit';
import { ConnectController } from './ConnectController';
import { LoginEvent } from './LoginEvent';
import { LoginModel, type ServerInfo } from './LoginModel';

/** The storage key for the account typed last. */
export const ACCOUNT_KEY = 'Account';
/** The account service's answer. */
interface Admission {
  /**
   * Compared as a number, so 1 and "1" both mean success.
   */
  success?: number | string;
  /** The player's id at the channel, if there is one. */
  sdk_uid?: string;
  ticket?: string;
  time?: number;
  uid?: string;
  /** Why the account was refused. */
  msg?: string;
}

/** The way from an account to the login on a game server. */
class Controller extends BaseController {
  /**
   * Limits the wait for the answer to message 10100 only; the two HTTP requests don't use it.
   */
  private readonly answer = new AnswerLimit();
  /** Counts the login attempts. Results of an earlier attempt are ignored. */
  private tries = 0;

  initListener(): void {
    ChannelSDKClr.loginAccount = (account) => this.loginAccount(account);
    ConnectController.login = () => this.send10100();
    protoLib.on(10100, this.onRecv10100, this);
  }

  loginAccount(account: string): void {
    // An empty account is let through only with `Config.IsXYX`; otherwise the player gets a
    // message and no attempt is counted.
    if (!account && !Config.IsXYX) {
      EventMgr.emit(
        MessageEvent.MESSAGE_TIP,
        gameUtil.getI18nString(langEnum.UI_LOGIN_ACCOUNT_NULL),
      );
      return;
    }
    // `LoginSDKView` offers this account again next time. With an SDK the account comes from the
    // channel, so nothing is stored.
    if (!Config.HasSDK) storage.set(ACCOUNT_KEY, account);
    Config.SDKUserID = account;
    this.tell(gameUtil.getI18nString(langEnum.UI_LOGIN_AUTH));
    // Must come before the calls of `ofThisTry` below, which remember the new number.
    this.tries++;
    HttpUtil.xhrGet(
      Config.mixUrl(Config.LoginURL ?? '', { Language: gameUtil.LANGUAGE }),
      this.ofThisTry((body) => this.loginAccountOK(body)),
      this.ofThisTry(() => this.loginAccountError()),
    );
  }

  /**
   * Wraps a callback so that it runs only while its attempt is the current one. If account A is
   * tried as number 1 and B as number 2, A's late answer compares 1 with 2 and is dropped, whether
   * it is a success or a failure. The server list is wrapped too, so a new attempt also cancels a
   * list still on its way.
   */
  private ofThisTry<Args extends unknown[]>(hear: (...args: Args) => void) {
    const { tries } = this;
    return (...args: Args) => {
      if (tries === this.tries) hear(...args);
    };
  }

  loginAccountOK(body: string): void {
    const admission = parseJson(body) as Admission | null | undefined;
    // An answer without a readable `success` gives NaN here and counts as refused.
    if (Number(admission?.success) !== 1) {
      if (admission?.msg) EventMgr.emit(MessageEvent.MESSAGE_TIP, admission.msg);
      this.loginAccountError();
      return;
    }
    const { sdk_uid: user, ticket, time, uid } = admission as Admission;
    EventMgr.emit(UpgradeEvent.POGRESS, gameUtil.getI18nString(langEnum.UI_UPGRADE_COMPLETED));
    // The channel's own id, if sent, replaces the account that `loginAccount` put into
    // `SDKUserID`.
    if (user) {
      Config.UserID = Config.UserName = Config.SDKUserID = Config.SDKUserName = user;
    }
    // `LoginModel.isLoginAccount` tests this ticket, so a missing one is stored as an empty string
    // and still counts as not accepted.
    Config.Ticket = ticket ?? '';
    Config.LoginTime = time ?? 0;
    Config.Account = uid ?? '';
    this.loadServers();
    EventMgr.emit(LoginEvent.ACCOUNT_AUTH_SUCCESS);
  }

  /**
   * The dialog leads to a new login, whereas `loadServersError` leads to a restart.
   */
  loginAccountError(): void {
    EventMgr.emit(LoginEvent.ACCOUNT_AUTH_FAILED);
    roadDialog(gameUtil.getI18nString(langEnum.UI_LOGIN_FAIL), () => ChannelSDKClr.login());
  }

  loadServers(): void {
    this.tell(gameUtil.getI18nString(langEnum.UI_CONNECT_SERVER));
    const failed = () =>
      this.loadServersError(gameUtil.getI18nString(langEnum.UI_WEBSOCKETCONNECTFAIL));
    HttpUtil.xhrGet(
      Config.mixUrl(Config.ServerURL ?? ''),
      this.ofThisTry((body) => this.loadServersOK(body)),
      this.ofThisTry(failed),
    );
  }

  loadServersOK(body: string): void {
    // The service sends an empty answer to barred accounts.
    if (!body) {
      // Tested before parsing, so that a barred account gets its own text and not the one for an
      // unreadable answer.
      this.loadServersError(gameUtil.getI18nString(langEnum.UI_BANINFO_TIP));
      return;
    }
    const servers = parseJson(body);
    if (servers === undefined) {
      this.loadServersError(gameUtil.getI18nString(langEnum.UI_WEBSOCKETCONNECTFAIL));
      return;
    }
    // Catches valid JSON that is no list, such as `null` or an object, as well as an empty list.
    if (!Array.isArray(servers) || servers.length === 0) {
      this.loadServersError(gameUtil.getI18nString(langEnum.UI_NOT_SERVER));
      return;
    }
    LoginModel.setServers(servers as ServerInfo[]);
    // With the states 0, 1, 0 only the second server is open, so it is chosen without asking. With
    // none or several open, the first in the list stays chosen, as `setServers` left it. Builds
    // with an SDK connect to that one directly; the others show the list.
    const [only, ...others] = LoginModel.servers.filter(({ state }) => state !== 0);
    const needsNoChoice = !!only && others.length === 0;
    if (needsNoChoice) LoginModel.server = only;
    if (Config.HasSDK || needsNoChoice) ConnectController.connect();
    else uiManager.open(UIID.UILoginSelectSrv);
    EventMgr.emit(LoginEvent.LOAD_SERVER_OK);
  }

  loadServersError(text: string): void {
    EventMgr.emit(LoginEvent.LOAD_SERVER_ERROR);
    roadDialog(text, () => ChannelSDKClr.restart());
  }

  send10100(): void {
    const pairs: Readonly<Record<string, unknown>> = {
      account: Config.Account,
      ticket: Config.Ticket,
      time: Config.LoginTime,
      channel: Config.Channel,
      platform: Config.PlatformName,
      device_id: Config.DeviceID,
      sdk_channel: Config.SDKChannel,
      sdk_subid: Config.SDKSubID,
      app_lversion: Config.LVersion,
      // All players share one language at first.
      Language: ChatModel.getLanguageofLanguage(),
      srv_id: LoginModel.server?.num,
    };
    // Every value is sent as text, and a missing one as an empty string.
    const args = Object.entries(pairs).map(([key, value]) => ({ key, val: String(value ?? '') }));
    // Logs the names only, because the values include the ticket.
    log.info('send10100', Object.keys(pairs));
    protoLib.send(CS10100.of({ args }));
    this.answer.start();
  }

  private onRecv10100({ code, srv_id, ticket, timestamp, timezone }: SC10100): void {
    // Comes first for every code: a refusal is an answer too and must end the waiting.
    this.answer.answered();
    if (this.succeeded(code)) {
      // Ends the current attempt, so an HTTP answer that is still on its way can't disturb the
      // player who is now logged in.
      this.tries++;
      Config.SrvID = Config.MainSrvID = srv_id;
      // Stored before the event below, so its listeners find it. Together with the role's id it
      // makes `ConnectController` leave later connection losses to the reconnection.
      LoginModel.ticket = ticket;
      ServerTime.init(timestamp, timezone);
      EventMgr.emit(LoginEvent.LOGIN_ACCOUNT_SUCCESS);
      RoleController.loadAsset();
      return;
    }
    EventMgr.emit(LoginEvent.LOGIN_ACCOUNT_FAILED);
    // Nothing else on the launcher would let the player continue.
    if (Config.HasSDK) this.loginAccountError();
  }

  /** Shows a text on the launcher. */
  private tell(text: string): void {
    EventMgr.emit(LoginEvent.LOGIN_TIP, text);
  }
}

/**
 * The instance does nothing until `initListener` has been called.
 */
export const LoginController = new Controller();
