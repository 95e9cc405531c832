import { clock, type Node, touchDispatcher, Vec2 } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import type { Message } from '../../../proto/ProtoMessages';
import { type Gain, PushEvent } from '../push/PushEvent';

/** Answers may be lost with the line. */
const LONGEST_MS = 3000;
/** Some gains come right behind the answer. */
const BEHIND_MS = 100;
const ANSWER_MS = 80;

interface Claim {
  readonly from: Node;
  readonly place: Vec2;
  readonly since: number;
  /** Clock time before which nothing jumps out: first, something answers the tap. */
  readonly start: number;
  /** Ids of the requests whose answers are still to come. */
  readonly open: number[];
  readonly gains: Gain[];
}

/** What the player has claimed with a tap, until all that it brings is here. It then flies off from there. */
class Claims {
  /** Servers answer in turn: what comes belongs to the first one. */
  private readonly list: Claim[] = [];

  /** Orders something that was won. What it brings jumps out of the tapped node, or of `from`, after the time. */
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

  /** Whether the gain belongs to a claim, which will show it. */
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
