import { log, screen } from '../engine';
import { PlatformFlag } from './platform/PlatformFlag';
import type { Version } from './Version';

/** The values of these fields are never logged. */
const SECRETS = new Set([
  ...['Account', 'Ticket', 'Token', 'UserID', 'UserName', 'SDKUserID', 'SDKUserName'],
  ...['SDKCID', 'SDKExtArgs', 'DeviceID', 'IMSI', 'RoleID', 'RoleName', 'PromoSalt'],
]);

/** Secrets that only tell players apart: nobody can log in with them. */
const IDS = new Set(['DeviceID', 'RoleID']);

const DERIVED = new Set(['ChannelInt', 'IsWX', 'IsQQ', 'iOSAudit']);

/** If a name was cut in the middle of an emoji, the remaining half can't be encoded. */
const encode = (value: unknown) =>
  encodeURIComponent(String(value).replace(/\p{Surrogate}/gu, '\ufffd'));

/**
 * What the client knows about its installation, its services and the current login. Filled in
 * stages: local configuration, platform, remote configuration, login, role. Until then, fields
 * without a default are undefined.
 */
class ConfigRecord {
  // Local configuration
  PlatformName?: string;
  Channel = '0';
  HasSDK = false;
  CheckURL?: string;
  LVersion?: Version;
  /** For connections to game servers, except on the local machine. */
  SocketScheme = 'wss';
  /** Path at which game servers accept connections. */
  SocketPath = '';
  SDKChannel = 0;
  SDKAppID = '';
  SDKSubID = 0;
  /** The screen is tall enough that it probably has a notch. */
  hasFringe = false;
  readonly URL_REG = /\[(.*?)\]/g;

  // Remote configuration
  RVersion?: Version;
  AppUpdate?: boolean = true;
  PrevUpdate?: boolean = true;
  IsAudit?: boolean = false;
  IsAD = true;
  PureAD = false;
  CacheCode?: number = 1;
  Videos?: unknown[] = [];
  Shares?: string[] = [];
  ServerURL?: string;
  CDNURL?: string;
  APPURL?: string;
  LoginURL?: string;
  LogURL?: string;
  AccountURL?: string;
  CardURL?: string;
  AFURL?: string;
  QQURL?: string;
  OrderURL?: string;
  /** The service through which games send players to each other. */
  PromoURL?: string;
  /** Used to sign requests to that service. */
  PromoSalt?: string;
  updateNoticeType?: number;
  innerNoticeType?: number;
  updateNoticeURL?: string;
  innerNoticeURL?: string;
  videoURL?: string;
  innerNoticeVer?: number | string;
  newNotice = false;

  // Platform and device
  IsInitPlatform = false;
  IsXYX = false;
  PlatformFlag: PlatformFlag = PlatformFlag.NONE;
  PlatformVersion = '';
  RunPlatform = '';
  IsiOS = false;
  OSVersion = '';
  Model = '';
  Brand = '';
  DeviceID = '';
  IMSI = '';
  Operator = '';
  Network = '';

  // Account
  Account = '';
  Ticket = '';
  LoginTime = 0;
  UserID: number | string = 0;
  UserName = '';
  SDKUserID = '';
  SDKUserName = '';
  Token = '';
  SDKCID = '';
  SDKExtArgs = '';
  SandBox = '';

  // Server and role
  SrvID = 0;
  MainSrvID = 0;
  SrvName = '';
  RoleID = '';
  RoleName = '';
  RoleLev = 0;
  RoleVip = 0;
  RoleCtime = 0;
  RoleUpTime = 0;
  UnionName = '';
  MoneyNum = 0;

  get ChannelInt(): number {
    return Number.parseInt(this.Channel, 10);
  }

  get IsWX(): boolean {
    return this.PlatformFlag === PlatformFlag.WECHAT;
  }

  get IsQQ(): boolean {
    return this.PlatformFlag === PlatformFlag.QQ;
  }

  get iOSAudit(): boolean {
    return !this.IsXYX && this.IsiOS && !!this.IsAudit;
  }

  /** Called before the first view opens, and whenever the screen changes shape. */
  init({ width, height } = screen.visibleSize): void {
    this.hasFringe = height / width > 2;
  }

  /**
   * Replaces each "[Name]" with a field of this record, else a member of `args`, else `other`.
   * Unset, empty, 0 and false count as missing. After the "?", values are encoded, since names and
   * accounts come from outside.
   */
  mixUrl(
    template: string,
    args: Readonly<Record<string, unknown>> = {},
    other: unknown = 0,
  ): string {
    const query = template.indexOf('?');
    const fill = (value: (name: string) => unknown) =>
      template.replace(this.URL_REG, (_all, name: string, at: number) =>
        query >= 0 && at > query ? encode(value(name)) : String(value(name)),
      );
    const lookUp = (name: string) =>
      this.own(name) || (Object.hasOwn(args, name) && args[name]) || other;
    log.debug(`mixUrl: ${fill((name) => (SECRETS.has(name) ? '***' : lookUp(name)))}`);
    return fill(lookUp);
  }

  /**
   * The address of the service that tracks players' steps. Of anything that must not be logged, it
   * only gets the ids, to count each player once.
   */
  stepURL(step: number | string, other: unknown = 0): string {
    const open = (this.AFURL ?? '').replace(this.URL_REG, (all, name: string) =>
      SECRETS.has(name) && !IDS.has(name) ? String(other) : all,
    );
    return this.mixUrl(open, { Step: step }, other);
  }

  /**
   * Hides everything that must not appear in logs and reports. Values of only a few characters are
   * left, as they could be anything.
   */
  mask(text: string): string {
    let masked = text;
    for (const name of SECRETS) {
      const value = String(this.own(name) ?? '');
      if (value.length < 5) continue;
      masked = masked.replaceAll(value, '***').replaceAll(encode(value), '***');
    }
    return masked;
  }

  /** Only data fields: a template can't access methods. */
  private own(name: string): unknown {
    const isData = Object.hasOwn(this, name) || DERIVED.has(name);
    return isData ? this[name as keyof this] : undefined;
  }
}

export const Config = new ConfigRecord();
