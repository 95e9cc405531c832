/**
 * The game, feature by feature. To add one, write a module like `account/role.ts` and list it.
 *
 * ```ts
 * const boxOf = kept('mail', () => ({ mails: [] }));         // what it knows of each player; stored
 *
 * export const mail: Feature = {
 *   opens: { [CliModIndex.…]: 300 },                         // the client unlocks it from 300 trophies on
 *   requests: {
 *     11000: (player) => SC11000.of({ mails: boxOf(player).mails }),
 *     11007(player, { ids }) {                                // CS11007, typed by its id
 *       …
 *       gain(player, { gold: 100 });                          // pushes go out at once,
 *       return SC11007.of({ code: Code.CLAIMED });            // the answer comes last
 *     },
 *   },
 *   enter: (player) => player.send(…),                       // state that the client never asks for
 *   web: { '/gift': ({ query }) => Code.DONE },              // HTTP services
 *   settings: ({ origin }) => ({ card_url: `${origin}/gift?code=[code]` }),
 * };
 * ```
 *
 * The client may be anybody's: check prices, limits and rights here, and what a request names. Refuse
 * with an even `Code`; `DONE` is a quiet success. Time is `player.server.seconds`. Requests that no
 * feature answers are ignored.
 *
 * `Feature` lists what else it can say of itself: what it gives, what it adds to plants, which deeds of
 * players it counts. Common code asks the features for all that and imports none of them.
 */
import type { Feature } from '../Feature';
import { giftCode } from './account/giftCode';
import { adornments } from './account/headAdorn';
import { role } from './account/role';
import { battleBonus } from './battle/battleBonus';
import { battles } from './battle/battles';
import { cardChest } from './battle/cardChest';
import { coopEntries } from './battle/coopEntries';
import { chests } from './battle/fightBox';
import { fightRecords } from './battle/fightRecord';
import { unlocks } from './common/unlocks';
import { loginWelfare } from './events/loginWelfare';
import { adventure } from './events/risk';
import { videos } from './gains/ad';
import { skinShop } from './garden/battlefield';
import { evolution } from './garden/fossil';
import { gems } from './garden/gem';
import { lineUps } from './garden/lineUp';
import { plants } from './garden/plant';
import { mail } from './main/email';
import { notices } from './main/notice';
import { payments } from './market/charge';
import { tutorial } from './start/guide';
import { account } from './start/login';
import { startUp } from './start/startUp';
import { wireTest } from './start/wireTest';

export const features: readonly Feature[] = [
  startUp,
  account,
  giftCode,
  loginWelfare,
  mail,
  notices,
  adornments,
  role,
  plants,
  skinShop,
  evolution,
  payments,
  gems,
  lineUps,
  battles,
  battleBonus,
  adventure,
  coopEntries,
  fightRecords,
  chests,
  cardChest,
  videos,
  tutorial,
  unlocks,
  wireTest,
];
