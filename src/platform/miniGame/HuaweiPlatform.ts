/*
 * Logs players in with their real identity and reports when they start and stop playing, until
 * they are known to be adults. A login starts the cycle: it sends GAME_BEGIN, asks for the
 * player's age and repeats that question on a timer. Hiding or leaving the game sends GAME_END,
 * and showing it sends GAME_BEGIN again. The transaction id from an accepted event goes into later
 * GAME_END events and age requests.
 */
import { clock, EngineEvent, engineEvents, log, type Timer } from '../../../engine';
import { Config } from '../../Config';
import { randomInt } from '../../util/random';
import { runOn } from './runOn';
import { type Ask, fromOutside, type Runtime, runtimeAt, type SystemInfo } from './runtime';
import { type OrderData, XYXPlatform } from './XYXPlatform';

const HuaweiEventType = { GAME_BEGIN: 'GAMEBEGIN', GAME_END: 'GAMEEND' } as const;
type HuaweiEventType = (typeof HuaweiEventType)[keyof typeof HuaweiEventType];

interface RealNameRuntime extends Runtime {
  gameLoginWithReal?: Ask<{ playerId?: string }, { forceLogin: 1; appid: string }>;
  submitPlayerEvent?: Ask<
    { transactionId?: string } | undefined,
    { eventId: string; eventType: HuaweiEventType }
  >;
  getPlayerExtraInfo?: Ask<{ isAdult?: boolean }, { transactionId: string }>;
  hwPay?: Ask<unknown, { orderInfo: string }>;
}

const POLL_MS = 15 * 60_000;
/** Errors that mean the platform will never reveal this player's age. */
const DECLINED: readonly unknown[] = [7002, 7006];

/** A platform that knows its players' real identity and limits how long children may play. */
export class HuaweiPlatform extends XYXPlatform {
  override readonly global: RealNameRuntime = runtimeAt('hbs');
  protected override readonly configUrl = 'platform/huawei';
  /**
   * Makes RewardedVideo call load() itself, even on a video it has just created.
   */
  override readonly videoAutoLoad = false;
  /** From the last event accepted by the platform. */
  private transactionId = '';
  private readonly eventId = String(randomInt(0, 2 ** 30));
  private isAdult = false;
  /** Asks for the player's age until it is known. */
  private extraTid: Timer | null = null;

  override login(): void {
    this.global.gameLoginWithReal?.({
      forceLogin: 1,
      appid: this.appID,
      success: fromOutside((result) => {
        // The id alone proves nothing: the account service verifies the signature sent along with
        // it.
        this.loggedIn({ sdkUserID: result.playerId, token: JSON.stringify(result) });
        this.followPlayer();
      }),
      fail: fromOutside((data, code) =>
        this.loginFailed(`login fail code:${code}, data:${JSON.stringify(data)}`),
      ),
    });
  }

  override onExit(): void {
    this.onHide();
  }

  protected override _pay(data: OrderData): void {
    this.global.hwPay?.({ orderInfo: JSON.stringify(data), ...this.payment });
  }

  protected override onSystemInfo(info: SystemInfo): void {
    super.onSystemInfo(info);
    // PlatformMgr copies brand and model into Config only once, so an answer that arrives later
    // has to be written there as well. A missing value keeps the old one.
    Config.Brand = this.brand = info.brand ?? this.brand;
    Config.Model = this.model = info.model ?? this.model;
  }

  private followPlayer(): void {
    // Reset first, since submitPlayerEvent sends nothing for an adult and the new login may belong
    // to someone else.
    this.isAdult = false;
    this.submitPlayerEvent(HuaweiEventType.GAME_BEGIN);
    // A second login replaces the running timer instead of adding another.
    this.extraTid?.cancel();
    this.extraTid = clock.every(POLL_MS, () => this.getPlayerExtraInfo());
    this.getPlayerExtraInfo();
    engineEvents.on(EngineEvent.HIDDEN, this.onHide, this);
    engineEvents.on(EngineEvent.SHOWN, this.onShow, this);
  }

  private onHide(): void {
    this.submitPlayerEvent(HuaweiEventType.GAME_END);
  }

  private onShow(): void {
    this.submitPlayerEvent(HuaweiEventType.GAME_BEGIN);
  }

  private submitPlayerEvent(eventType: HuaweiEventType): void {
    if (this.isAdult) return;
    const isEnd = eventType === HuaweiEventType.GAME_END;
    // GAME_BEGIN carries the random id of this instance, GAME_END the id that the platform gave in
    // reply.
    this.global.submitPlayerEvent?.({
      eventId: isEnd ? this.transactionId : this.eventId,
      eventType,
      success: fromOutside((result) => {
        // A reply without an id keeps the last one.
        this.transactionId = result?.transactionId || this.transactionId;
      }),
      fail: fromOutside((data, code) => this.refused(data, code)),
    });
  }

  private getPlayerExtraInfo(): void {
    this.global.getPlayerExtraInfo?.({
      transactionId: this.transactionId,
      success: fromOutside(({ isAdult }) => {
        // A reply that doesn't mention the age counts as a child, so events and polling go on.
        this.isAdult = isAdult === true;
        if (this.isAdult) this.endPoll();
      }),
      fail: fromOutside((data, code) => this.refused(data, code)),
    });
  }

  private refused(data: unknown, code: unknown): void {
    log.warn('The platform reveals nothing about the player', code, data);
    // Reached from refused events as well as refused age requests. Codes 7002 and 7006 stop the
    // timer; after another error it keeps asking every 15 minutes.
    if (DECLINED.includes(code)) this.endPoll();
  }

  private endPoll(): void {
    this.extraTid?.cancel();
    this.extraTid = null;
  }
}

runOn('huawei', HuaweiPlatform);
