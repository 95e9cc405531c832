import { type Client, isDone } from './Client';

/** What a union member builds for a video. */
const BUILD = 1;
const [GOLD, BOX] = [1, 2];

/** Watches a video for one of the free boxes. The box's list shows whether it counted. */
function freeBox(client: Client, goods_id: number): boolean {
  const stateOf = () => JSON.stringify(client.last(10750)?.items);
  const before = stateOf();
  client.ask(10750, { goods_id });
  return stateOf() !== before;
}

/** Watches a video for a battle. The game only offers one when the next bonus is due. */
function battleBonus(client: Client): boolean {
  const isDue = Number(client.ask(10602)?.timestamp) <= client.server.seconds;
  return isDue && isDone(client.ask(10603));
}

/** The uses of videos, best first. Each returns whether there was something to watch one for. */
const offers: readonly ((client: Client) => boolean)[] = [
  battleBonus,
  (client) => isDone(client.ask(15724, { id: BUILD })),
  (client) => isDone(client.ask(11305, { type: BOX })),
  (client) => isDone(client.ask(11305, { type: GOLD })),
  (client) => [3, 1].some((box) => freeBox(client, box)),
];

/** Watches a video. Returns false if there is no use for one now. */
export const watchVideo = (client: Client): boolean => offers.some((offer) => offer(client));
