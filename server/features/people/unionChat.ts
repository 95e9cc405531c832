import { SC12013 } from '../../../src/proto/ProtoMessages';
import { pick } from '../../../src/rules/chance';
import { isNeighbour } from '../../battle/neighbours';
import type { GameServer } from '../../GameServer';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { answerTo, KEPT, type Said, said, thinkingMs } from './chatLines';
import { membersOf, type Union, unionOf } from './unionBooks';

/** The messages of each union, by its id, oldest first. */
const chatsOf = kept('unionChats', (_: GameServer) => ({ unions: new Map<number, Said[]>() }));

export const historyOf = (server: GameServer, { id }: Union): Said[] =>
  chatsOf(server).unions.get(id) ?? [];

/**
 * Sent to all members, even those who have blocked the author. No two messages have the same
 * second, because clients use it to recognise the ones they already have.
 */
export function sayInUnion(player: Player, union: Union, msg: string): void {
  const { server } = player;
  const history = historyOf(server, union);
  const last = history.at(-1)?.timestamp ?? 0;
  const message = said(player, { msg, timestamp: Math.max(server.seconds, last + 1) });
  chatsOf(server).unions.set(union.id, [...history, message].slice(-KEPT));
  for (const member of membersOf(server, union)) member.send(SC12013.of({ msgs: [message] }));
  if (!isNeighbour(player)) awaitAnswer(player, union, message);
}

/** If no other player is there to answer, a neighbour does. */
function awaitAnswer(player: Player, union: Union, message: Said): void {
  const { server } = player;
  server.time.after(thinkingMs(), () => {
    const history = historyOf(server, union);
    const others = membersOf(server, union).filter((member) => member !== player);
    if (history.at(-1) !== message || others.some(({ connection }) => connection)) return;
    const neighbour = pick(others.filter(isNeighbour), Math.random);
    const answer = answerTo(player, history);
    if (neighbour && answer) sayInUnion(neighbour, union, answer);
  });
}

/** For players who enter the game, return to it, or join the union. */
export function tellUnionChat(player: Player): void {
  const union = unionOf(player);
  const msgs = union ? historyOf(player.server, union) : [];
  if (msgs.length > 0) player.send(SC12013.of({ msgs }));
}

export function forgetUnionChat(server: GameServer, union: Union): void {
  chatsOf(server).unions.delete(union.id);
}
