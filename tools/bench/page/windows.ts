import { neighboursOf } from '../../../server/battle/neighbours';
import { passedOf } from '../../../server/battle/progress';
import { sendMail } from '../../../server/features/main/email';
import { remark, sayInLine } from '../../../server/features/people/chatLines';
import { found, MOST_MEMBERS, Post } from '../../../server/features/people/unionBooks';
import type { Player } from '../../../server/Player';
import { ChatLanguage } from '../../../src/dataEnum/ChatEnum';
import { MatchType } from '../../../src/proto/codes';
import { enterAs, look, open, pass, tap } from '../../page/play';
import { rich } from '../../players';

/** A window with a long list, the way a player sees it. */
interface FullWindow {
  /** Its name in `UIID`. */
  view: string;
  /** Gives the player everything that the list can hold, before the login. */
  fill(player: Player): void;
  /** The taps that lead to the list: nodes by their paths, or texts. */
  taps: readonly string[];
}

const full = (view: string, fill: FullWindow['fill'], ...taps: string[]) => ({ view, fill, taps });

/** Two a day, since mails disappear after a month. */
function writeMails(player: Player): void {
  for (let i = 1; i <= 60; i++) sendMail(player, { subject: `Letter ${i}`, content: 'Hello!' });
}

/** All levels are won, and every chest is waiting. */
function winAdventure(player: Player): void {
  rich(player);
  passedOf(player).set(MatchType.BATTLE_TYPE_ADVENTURE, 40);
}

/** 200 messages a second. */
function hearEverybody(player: Player): void {
  const { server } = player;
  const line = { language: ChatLanguage.SimplifiedChinese, channel_sub: 1 };
  const message = remark(server, line);
  const talk = () => {
    for (let i = 0; message && i < 2; i++) sayInLine(server, line, { ...message });
    // The server's clock moves in steps of this length.
    server.time.after(10, talk);
  };
  talk();
}

/** As many members as a union can have. */
function fillUnion(player: Player): void {
  rich(player);
  const wish = { icon: 10_001, desc: 'Full house', isAudited: true, minLevel: 1 };
  const { posts } = found(player, 'Rose Garden', wish);
  for (const { id } of neighboursOf(player.server).slice(0, MOST_MEMBERS - 1)) {
    posts.set(id, Post.MEMBER);
  }
}

/** Each must open within 300 ms and take at most 4 ms per frame. */
const windows: Readonly<Record<string, FullWindow>> = {
  'The library of plants': full('UIMain', rich, 'Plants'),
  'The mail': full('UIEmail', writeMails),
  'The shop': full('UIMain', rich, 'Shop'),
  "The season's road": full('UIIntegral', rich),
  'The medal pass': full('UIBossBox', rich),
  'The chat, while everybody talks': full('UIChat', hearEverybody),
  'The members of a union': full('UIUnionInfo', fillUnion),
  'The adventure map': full('UIRiskMain', winAdventure),
};

export const names = (): string[] => Object.keys(windows);

let openList: () => void;

/** Stops right before the list opens. */
export async function approach(name: string): Promise<void> {
  const window = windows[name];
  if (!window) throw new Error(`There is no window '${name}'`);
  await enterAs(window.fill);
  const steps = [() => open(window.view), ...window.taps.map((spot) => () => tap(spot))];
  openList = steps.pop() ?? openList;
  for (const step of steps) {
    step();
    await pass(1000);
  }
  await look();
}

export function enterList(): void {
  openList();
}
