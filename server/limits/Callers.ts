import type { Server } from 'node:http';
import type { Socket } from 'node:net';
import type { Meter } from './Meter';
import type { Share } from './Share';
import { Turns } from './Turns';

/** The ms that each step of a web request takes outside of what can be measured. */
const STEP_MS = 0.25;

/** Clients that aren't logged in take turns by address, whatever number of sockets they use. */
export class Callers {
  private readonly turns = new Map<string, Turns>();

  constructor(
    web: Server,
    private readonly meter: Meter,
  ) {
    web.on('connection', (socket) => {
      // The socket starts reading only then.
      process.nextTick(() => {
        socket.pause();
        this.serve(socket, () => socket.resume());
      });
    });
  }

  /** Does the work as soon as the caller has time left. */
  serve(socket: Socket, work: () => void): void {
    const { remoteAddress = '' } = socket;
    const share = this.charge(socket);
    const turns = this.turns.get(remoteAddress) ?? new Turns(this.meter, () => share);
    this.turns.set(remoteAddress, turns);
    turns.add(work);
  }

  /** Charges the caller for this step and everything that happens with it in one go. */
  charge({ remoteAddress = '' }: Socket): Share {
    const share = this.meter.shareOf(remoteAddress);
    this.meter.serve(share);
    share.spend(STEP_MS);
    return share;
  }
}
