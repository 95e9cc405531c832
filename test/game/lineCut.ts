import type { ServerSocket } from '../../engine/testing';
import type { Network } from './startServer';

type Cut = (deliver: () => void, socket: ServerSocket) => void;

/** How a connection can break at a message. */
export const cuts = {
  'closed by the server after': (deliver, socket) => {
    deliver();
    socket.close();
  },
  'lost by the client with': (_deliver, socket) => {
    // The server doesn't notice.
    socket.onClose = null;
    socket.drop();
  },
} satisfies Record<string, Cut>;

/** The server carries out the next request, but the connection breaks before it has answered. */
export function loseAnswer(network: Network): void {
  const { carry } = network;
  network.carry = (deliver, socket, message) => {
    if (!message.startsWith('SC')) return deliver();
    network.carry = carry;
    socket.drop();
  };
}

/** Once, and again at the first message of the new connection. */
const ROW = [1, 2];

/**
 * Plays a game once on a sound connection, then once for each of its messages and each way of
 * cutting the connection there. `start` creates a new game on a new server; `play` plays it to its
 * end and checks the outcome. For long games, set `ways` to 4: each message is then cut in only one
 * of the four ways. Returns the number of games with a cut.
 */
export function cutLineEverywhere(
  start: () => Network,
  play: (network: Network) => void,
  ways = 1,
): number {
  const whole = start();
  let messages = 0;
  whole.carry = (deliver) => {
    messages++;
    deliver();
  };
  play(whole);
  let games = 0;
  let way = 0;
  for (const [how, cut] of Object.entries(cuts)) {
    for (const row of ROW) {
      for (let first = 1 + (way++ % ways); first <= messages; first += ways, games++) {
        const network = start();
        let count = 0;
        network.carry = (deliver, socket) => {
          count++;
          if (count >= first && count < first + row) cut(deliver, socket);
          else deliver();
        };
        try {
          play(network);
        } catch (error) {
          const what = `The line was ${how} message ${first} of ${messages}, ${row} in a row`;
          throw new Error(what, { cause: error });
        }
      }
    }
  }
  return games;
}
