import type { Server } from 'node:http';
import type { Socket } from 'node:net';
import type { Meter } from './Meter';
import type { Share } from './Share';
import { Turns } from './Turns';

/** So many ms each step of a web request takes before and after all that can be measured. */
const STEP_MS = 0.25;

/** Those who come without a login, by their addresses: each asks in his turn, on all sockets together. */
export class Callers {
  private readonly turns = new Map<string, Turns>();

  constructor(
    web: Server,
    private readonly meter: Meter,
  ) {
    web.on('connection', (socket) => {
      // Only then it has begun to read.
      process.nextTick(() => {
        socket.pause();
        this.serve(socket, () => socket.resume());
      });
    });
  }

  /** Does it as soon as the caller has time left. */
  serve(socket: Socket, work: () => void): void {
    const { remoteAddress = '' } = socket;
    const share = this.charge(socket);
    const turns = this.turns.get(remoteAddress) ?? new Turns(this.meter, () => share);
    this.turns.set(remoteAddress, turns);
    turns.add(work);
  }

  /** He pays for this step, and for all that comes with it in one piece. */
  charge({ remoteAddress = '' }: Socket): Share {
    const share = this.meter.shareOf(remoteAddress);
    this.meter.serve(share);
    share.spend(STEP_MS);
    return share;
  }
}
