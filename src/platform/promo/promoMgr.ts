import { clock, HttpRequest, log, sha1, storage } from '../../../engine';
import { Config } from '../../Config';
import { signedText } from '../../proto/signedText';

/** A game advertised by the service. */
export interface PortalIcon {
  readonly iconUrl: string;
  /** Its id on the service. */
  readonly mid: string;
}

/** One slot in a box of advertised games. */
export interface BoxEntry {
  readonly mid: string;
  /** The platform's id for the game. */
  readonly jumpKey: string;
  readonly txt: string;
  readonly iconUrl: string;
  readonly mark: string;
  /** Tells the other game where the player comes from. */
  readonly query: string;
}

type Reply = Readonly<Record<string, unknown>>;
type Done<Result> = (error: Error | null, result?: Result) => void;

const PREFIX = 'promo_';
/** More than any page can show. */
const MOST_GAMES = 100;
const ID = /^[\w-]{1,64}$/;
const PACKAGE = /^\w+(\.\w+)+$/;
const PICTURE_TYPE = /^\w{1,5}$/;

const say = (...values: unknown[]) => log.info('====>', ...values);

const isText = (value: unknown): value is string => typeof value === 'string';
/** Objects are rejected, as converting some of them to text would throw. */
const inText = (value: unknown) => (typeof value === 'object' ? '' : String(value));
const textsIn = (value: unknown): string[] =>
  Array.isArray(value) ? value.slice(0, MOST_GAMES).map(inText) : [];
const isId = (value: unknown): value is string => isText(value) && ID.test(value);

/** Accepts only addresses on the service's own server, or encrypted ones. */
function isSafe(address: unknown): address is string {
  if (!isText(address) || !URL.canParse(address)) return false;
  const { protocol, origin } = new URL(address);
  const own = Config.PromoURL ?? '';
  return protocol === 'https:' || (URL.canParse(own) && new URL(own).origin === origin);
}

/**
 * The service through which games send players to each other. Its answers are untrusted: malformed
 * parts count as missing. If there is no answer, no callback runs.
 */
export class PromoSdkMgr {
  private static one: PromoSdkMgr | null = null;
  readonly version = '1.2.0';
  /** Minimum ms between two reports of a jump. */
  navGap = 3000;
  private lastNavT = Number.NEGATIVE_INFINITY;
  private picType = 'jpg';
  /** The address the service has moved to. */
  private movedTo = '';
  private uid = '';
  private gid = '';
  /** Prefix of all icon addresses; empty until the service has answered. */
  private iconPre = '';

  static instance(): PromoSdkMgr {
    PromoSdkMgr.one ??= new PromoSdkMgr();
    return PromoSdkMgr.one;
  }

  /** The player's id on the service, which assigns it. */
  getUid(): string {
    this.uid ||= storage.get(`${PREFIX}uid`) ?? '';
    return this.uid || 'null';
  }

  init(gid: string, query: string | undefined, done: Done<PortalIcon[]>): void {
    say(`PROMO init v:${this.version},${gid}`);
    this.gid = gid;
    const moved = storage.get(`${PREFIX}promoHost`);
    if (isSafe(moved)) this.movedTo = moved;
    this.picType = storage.get(`${PREFIX}picType`) ?? this.picType;
    const body = { gid, uid: this.getUid(), query: query || 'null' };
    this.promoRequest('init', body, (error, reply) => {
      if (!reply) {
        done(error);
        return;
      }
      this.takeSettings(reply);
      done(null, this.iconsIn(reply));
      // Used for subsequent requests.
      if (isSafe(reply.promoHost)) this.movedTo = this.keep('promoHost', reply.promoHost);
    });
  }

  /** The games in a box, in groups. */
  getBox(bid: string, done: Done<BoxEntry[][]>): void {
    if (!this.iconPre) {
      say('promoSdk 未初始化!!', this.iconPre);
      done(new Error('promoSdk 未初始化'));
      return;
    }
    this.promoRequest('getBox', { bid }, (error, reply) => {
      const groups = Array.isArray(reply?.arr) ? reply.arr.slice(0, MOST_GAMES) : [];
      if (!reply) done(error);
      else if (groups.length === 0) done(new Error(`服务配置有误bid:${bid}`));
      else
        done(
          null,
          groups.map((group, place) => this.entriesIn(group, bid, place)),
        );
    });
  }

  /** Reports that the player has switched to another game, or that this failed. */
  navTo(gid: string, bid: string, mid: string, failed = false): void {
    const now = clock.wall();
    if (now - this.lastNavT < this.navGap) {
      say('navTo too');
      return;
    }
    this.lastNavT = now;
    if (!bid || !mid) {
      say(`navTo 无${bid ? 'mid' : 'bid'}`);
      return;
    }
    const fail = failed ? 'true' : null;
    this.tell('navTo', { gid: gid || this.gid, uid: this.getUid(), bid, mid, fail });
  }

  /** Reports that the player has come from another game. */
  navFrom(gid: string, query: string | undefined): void {
    if (!query) {
      say('navFrom query is empty!', query);
      return;
    }
    this.gid = gid;
    this.tell('navFrom', { gid, uid: this.getUid(), query });
  }

  jlog(act: string, data?: unknown, user?: unknown): void {
    if (this.gid) this.tell('jlog', { act, gid: this.gid, uid: this.getUid(), data, user });
    else say('jlog no gid', act, data);
  }

  getSharePic(game: string, done: Done<Reply>): void {
    this.promoRequest('getSharePic', { game }, done);
  }

  shareTo(wxPicId: string): void {
    this.promoRequest('shareTo', { wxPicId }, (error) => say('shareTo OK,', error ?? wxPicId));
  }

  shareFrom(wxPicId: string): void {
    this.promoRequest('shareFrom', { wxPicId }, (error) => say('shareFrom OK,', error ?? wxPicId));
  }

  /** Sends a signed request to any address. Keys without a value are left out. */
  jreq(url: string, body: object, done: Done<Reply>): void {
    const sent = Object.fromEntries(Object.entries(body).filter(([, value]) => value != null));
    const ts = String(clock.wall());
    const text = signedText(sent, ts, Config.PromoSalt ?? '');
    const request = new HttpRequest('POST', url);
    Object.assign(request.headers, { 'Content-Type': 'application/json; charset=utf-8', ts });
    const s = sha1(new TextEncoder().encode(text));
    request.send(
      ({ outcome, status, response }) => {
        if (outcome === 'done')
          done(null, status === 200 ? read(String(response)) : { re: `9${status}` });
      },
      JSON.stringify({ ...sent, s }),
    );
  }

  /** Only the number 0 means success. */
  private promoRequest(operation: string, body: object, done: Done<Reply>): void {
    const host = this.movedTo || Config.PromoURL;
    if (!host) return;
    this.jreq(host + operation, { ...body, v: this.version }, (_error, reply = {}) => {
      if (reply.re === 0) {
        done(null, reply);
        return;
      }
      say('promoRequest FAILED!', operation, reply.re);
      done(new Error(`err:${inText(reply.re)}`));
    });
  }

  private tell(operation: string, body: object): void {
    say(operation, body);
    this.promoRequest(operation, body, (_error, reply) => this.setUid(reply?.uid));
  }

  private setUid(uid: unknown): void {
    if (isId(uid) && uid !== this.uid) this.uid = this.keep('uid', uid);
  }

  private takeSettings({ uid, iconPre, picType, navGap }: Reply): void {
    this.setUid(uid);
    if (isSafe(iconPre)) this.iconPre = iconPre;
    if (isText(picType) && PICTURE_TYPE.test(picType)) this.picType = this.keep('picType', picType);
    if (Number.isFinite(navGap)) this.navGap = Number(navGap);
  }

  private iconsIn({ midArr, vArr }: Reply): PortalIcon[] {
    const versions =
      Array.isArray(vArr) && vArr.length === (midArr as unknown[])?.length ? textsIn(vArr) : [];
    return textsIn(midArr)
      .map((mid, i) => ({ mid, iconUrl: this.iconOf(mid, Number.parseInt(versions[i] ?? '', 10)) }))
      .filter(({ mid }) => isId(mid));
  }

  private entriesIn(group: unknown, bid: string, place: number): BoxEntry[] {
    return textsIn(group).flatMap((item) => {
      const [mid, jumpKey = '', txt = '', version, mark = ''] = item.split('@');
      if (!isId(mid) || !PACKAGE.test(jumpKey)) return [];
      const query = `mid=${mid}&bid=${bid}&uid=${this.uid}&po=${place}`;
      const iconUrl = this.iconOf(mid, version === '0' ? undefined : version);
      return [{ mid, jumpKey, txt, iconUrl, mark, query }];
    });
  }

  private iconOf(mid: string, version: string | number | undefined): string {
    return `${this.iconPre}${mid}${version ? `_${version}` : ''}.${this.picType}`;
  }

  private keep(key: string, value: string): string {
    storage.set(PREFIX + key, value);
    return value;
  }
}

function read(content: string): Reply {
  try {
    return { ...JSON.parse(content) };
  } catch {
    log.error('The promotion service has sent no JSON');
    return { re: '1111', err: `jsonErr:${content}` };
  }
}

export const promoMgr = PromoSdkMgr.instance();
