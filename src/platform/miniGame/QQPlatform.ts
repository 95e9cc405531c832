/*
 * Adapts the WeChat platform class to the runtime object at 'qq' and reports logins, roles, levels
 * and payments to a web service. Each report is a GET request built by send(), with its facts in
 * the query. The reply to the login report brings s_uid, which later role and level reports carry
 * along. Game events trigger those two, while a payment is reported from its success callback.
 */
import { log } from '../../../engine';
import { Config } from '../../Config';
import { EventMgr } from '../../core/EventMgr';
import { HttpUtil } from '../../core/HttpUtil';
import { langEnum } from '../../dataEnum/LangEnum';
import { RoleEvent } from '../../features/account/role/RoleEvent';
import { PlatformFlag } from '../PlatformEnum';
import { runOn } from './runOn';
import { type Ask, runtimeAt } from './runtime';
import { type SharingRuntime, WechatPlatform } from './WechatPlatform';
import type { Order, OrderData } from './XYXPlatform';

interface PayingRuntime extends SharingRuntime {
  requestMidasPayment?: Ask<unknown, { prepayId: unknown; starCurrency: unknown }>;
}

/** A platform with payment, to which players' progress is reported. */
export class QQPlatform extends WechatPlatform {
  override readonly global: PayingRuntime = runtimeAt('qq');
  protected override readonly configUrl = 'platform/qq';
  protected override readonly flag = PlatformFlag.QQ;
  protected override readonly enabledSubcontext = false;
  /** The player's id on the platform's web service; empty until it has answered. */
  private s_uid = '';

  override init(): void {
    super.init();
    EventMgr.on(RoleEvent.READY, this.reportRole, this);
    EventMgr.on(RoleEvent.LEVEL_UP, this.reportLevel, this);
  }

  override pay(order: Order): void {
    // On iOS the player only sees a notice, and no order is started.
    if (Config.IsiOS) this.tip(langEnum.UI_PAY_NOT_ON_IOS);
    else super.pay(order);
  }

  reportRole(): void {
    this.send('role', { ...this.player, roleData: this.roleData() });
  }

  reportLevel(): void {
    const roleData = this.roleData({ roleLevel: Config.RoleLev });
    this.send('level', {
      ...this.player,
      roleData,
      cid: this.getConfig('cid'),
      level: Config.RoleLev,
    });
  }

  protected override _pay(data: OrderData, order: Order): void {
    const { success, fail } = this.payment;
    this.global.requestMidasPayment?.({
      prepayId: data.prepayId,
      starCurrency: data.amt,
      // Wraps the inherited callback: the game hears of the payment first, then the web service
      // does. A failed payment isn't reported.
      success: () => {
        success();
        this.reportPayment(data, order);
      },
      fail,
    });
  }

  protected override onLoginAuth(): void {
    super.onLoginAuth();
    const { openID } = this;
    const facts = { gid: this.getConfig('gid'), c_uid: openID, scene: this.getScene() };
    // Passing a callback replaces the default one, which merely logs the reply. A null reply or
    // one without an id leaves s_uid empty.
    this.send('login', facts, (reply) => {
      this.s_uid = String((reply as { s_uid?: unknown } | null)?.s_uid ?? '');
    });
  }

  private reportPayment({ bill_no }: OrderData, { price }: Order): void {
    this.send('index', {
      gid: this.getConfig('gid'),
      c_uid: this.openID,
      orderStatus: 'TRADE_SUCCESS',
      orderId: bill_no,
      // The service expects the extra brace.
      price: `${price}}`,
    });
  }

  /**
   * Read anew for each report, so s_uid is included as soon as the service has answered.
   */
  private get player() {
    const { s_uid, openID } = this;
    return { gid: this.getConfig('gid'), ctype: this.getConfig('ctype'), s_uid, c_uid: openID };
  }

  /**
   * Returns JSON text, since a query value can't hold an object. Keys in more are added last: a
   * level report adds roleLevel this way.
   */
  private roleData(more: object = {}): string {
    const { RoleID: roleId, RoleName: roleName, SrvID: serverID } = Config;
    return JSON.stringify({ roleId, roleName, serverID, ...more });
  }

  private send(page: string, facts: object, answered = (reply: unknown) => log.info(page, reply)) {
    // Encoding keeps the JSON and free text intact: a role name with '&' would otherwise split the
    // query, but is sent as '%26'. Null and undefined become empty values.
    const query = Object.entries(facts).map(
      ([key, value]) => `${key}=${encodeURIComponent(String(value ?? ''))}`,
    );
    // The page name follows the configured address directly, so that address has to bring its own
    // closing slash.
    HttpUtil.xhrGetJson(`${this.getConfig('api')}${page}.php?${query.join('&')}`, answered);
  }
}

runOn('qq', QQPlatform);
