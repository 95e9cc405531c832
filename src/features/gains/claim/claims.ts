import { clock, type Node, touchDispatcher, Vec2 } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import type { Message } from '../../../proto/ProtoMessages';
import { type Gain, PushEvent } from '../push/PushEvent';

/** Answers may be lost with the connection. */
const LONGEST_MS = 3000;
/** Some gains arrive right after the answer. */
const BEHIND_MS = 100;
const ANSWER_MS = 80;

interface Claim {
  readonly from: Node;
  readonly place: Vec2;
  readonly since: number;
  /** Nothing flies out before this clock time, so that something can react to the tap first. */
  readonly start: number;
  /** The ids of the requests without an answer. */
  readonly open: number[];
  readonly gains: Gain[];
}

/**
 * What the player has claimed with a tap, kept until everything it brings has arrived. It then
 * flies off from there.
 */
class Claims {
  /** The server answers in order: gains belong to the first claim. */
  private readonly list: Claim[] = [];

  /**
   * Claims something the player has earned. The gains fly out of the tapped node, or of `from`,
   * after `answerMs`.
   */
  order(request: Message, from = touchDispatcher.target, answerMs = ANSWER_MS): void {
    if (!protoLib.order(request) || !from) return;
    const id = request.getPid();
    protoLib.on(protoLib.getRegisterEventName(id), this.onAnswer, this);
    const last = this.list.at(-1);
    if (last?.from === from && last.since === clock.now) {
      last.open.push(id);
      return;
    }
    const { x, y, width, height } = from.worldBox();
    const place = new Vec2(x + width / 2, y + height / 2);
    const claim: Claim = {
      from,
      place,
      since: clock.now,
      start: clock.now + answerMs,
      open: [id],
      gains: [],
    };
    this.list.push(claim);
    clock.after(LONGEST_MS, () => this.end(claim));
  }

  /** Returns whether the gain belongs to a claim, which will show it. */
  take(gain: Gain): boolean {
    const gains = this.list[0]?.gains;
    if (!gains) return false;
    const same = gains.find(({ bid }) => bid === gain.bid);
    if (same) same.num = gain.num;
    else gains.push({ ...gain });
    return true;
  }

  private onAnswer(message: Message & { readonly code?: number }): void {
    const id = message.getPid();
    const claim = this.list.find(({ open }) => open.includes(id));
    if (!claim) return;
    claim.open.splice(claim.open.indexOf(id), 1);
    if (claim.open.length > 0) return;
    const isRefused = (message.code ?? 1) % 2 === 0;
    if (isRefused || claim.gains.length > 0) this.end(claim);
    else clock.after(BEHIND_MS, () => this.end(claim));
  }

  private end(claim: Claim): void {
    const index = this.list.indexOf(claim);
    if (index < 0) return;
    this.list.splice(index, 1);
    const { gains, place, start } = claim;
    if (gains.length > 0) EventMgr.emit(PushEvent.CLAIMED, gains, place, start - clock.now);
  }
}

export const claims = new Claims();
