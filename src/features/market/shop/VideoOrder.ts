import { Config } from '../../../Config';
import { protoLib } from '../../../proto/ProtoLib';
import type { Message } from '../../../proto/ProtoMessages';

interface Order {
  readonly request: Message;
  readonly role: string;
  /** Whether the server, by its latest state, hasn't received the order. */
  isUnheard(): boolean;
}

/**
 * An order that a video has paid for. If the connection was lost, the server may or may not have
 * received it, and a second one would cost hearts or diamonds. So it is sent again only if the
 * server's next update shows no sign of it.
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

  /** The server has sent its state. */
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
