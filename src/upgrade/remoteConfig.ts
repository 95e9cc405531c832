import { storage } from '../../engine';
import { Config } from '../Config';
import { Version } from '../Version';

/** The response of the start-up check. Only "server_url" is guaranteed. */
export type RemoteData = Readonly<Record<string, unknown>>;

const text = (value: unknown) => (value ? String(value) : undefined);
/** An empty value means undefined, not 0, which is a valid notice type. */
const number = (value: unknown) => ((value ?? '') === '' ? undefined : Number(value));
const list = <T>(value: unknown) => (Array.isArray(value) ? (value as T[]) : undefined);

/** Services send flags as booleans, numbers or texts. */
function flag(value: unknown): boolean | undefined {
  if (value === undefined) return undefined;
  return !!value && value !== '0' && value !== 'false';
}

/** Fields whose keys are missing are undefined. */
function read(data: RemoteData) {
  const ad = Number(data.is_ad);
  return {
    RVersion: new Version(text(data.version)),
    PrevUpdate: flag(data.prev_updat),
    AppUpdate: flag(data.app_update),
    ServerURL: text(data.server_url),
    CDNURL: text(data.cdn_url),
    APPURL: text(data.app_url),
    LoginURL: text(data.login_url),
    IsAudit: flag(data.is_audit),
    LogURL: text(data.log_url),
    AccountURL: text(data.account_url),
    CardURL: text(data.card_url),
    AFURL: text(data.af_url),
    QQURL: text(data.qq_url),
    OrderURL: text(data.order_url),
    PromoURL: text(data.promo_url),
    PromoSalt: text(data.promo_salt),
    IsAD: ad > 0,
    PureAD: ad === 2,
    CacheCode: number(data.cache_code),
    Videos: list(data.video_arr),
    Shares: list<string>(data.share_arr),
    updateNoticeType: number(data.update_notice_type),
    updateNoticeURL: text(data.update_notice_url),
    innerNoticeType: number(data.inner_notice_type),
    innerNoticeURL: text(data.inner_notice_url),
    videoURL: text(data.video_url),
    innerNoticeVer: data.inner_notice_ver as number | string | undefined,
  } satisfies Partial<typeof Config>;
}

/** How to tell whether a notice is new, by notice type. */
const NOTICE_MARKS: Readonly<Record<number, readonly [key: string, mark: () => unknown]>> = {
  0: ['INNER_NOTICE_URL', () => Config.innerNoticeURL],
  1: ['INNER_NOTICE_VER', () => Config.innerNoticeVer],
};

export function storeRemoteConfig(data: RemoteData): void {
  Object.assign(Config, read(data));
  const notice = NOTICE_MARKS[Config.innerNoticeType ?? Number.NaN];
  if (!notice) return;
  const [key, mark] = notice;
  const latest = String(mark() ?? '');
  Config.newNotice = storage.get(key) !== latest;
  storage.set(key, latest);
}
