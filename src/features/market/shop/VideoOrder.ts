import { Config } from '../../../Config';
import { protoLib } from '../../../proto/ProtoLib';
import type { Message } from '../../../proto/ProtoMessages';

interface Order {
  readonly request: Message;
  readonly role: string;
  /** Tells by the newest state whether the server hasn't had it. */
  isUnheard(): boolean;
}

/**
 * An order that a video has paid for. Nobody knows whether the server has heard one that was lost with its
 * line; given twice, it would cost hearts or diamonds. So it leaves again only if the next news from there
 * don't know of it.
 */
export class VideoOrder {
  private open: Order | null = null;
  private isLost = false;

  give(request: Message, isUnheard: () => boolean): void {
    this.send({ request, role: Config.RoleID, isUnheard });
  }

  answered(): void {
    this.open = null;
  }

  loseLine(): void {
    this.isLost = true;
  }

  /** The server has told its state. */
  renew(): void {
    const { open, isLost } = this;
    if (open && isLost && open.role === Config.RoleID && open.isUnheard()) this.send(open);
    else this.answered();
  }

  private send(order: Order): void {
    this.open = order;
    this.isLost = !protoLib.send(order.request);
  }
}
