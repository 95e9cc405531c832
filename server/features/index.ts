/**
 * The game, feature by feature. To add one, write a module like `role.ts` and put it into the list.
 *
 * ```ts
 * const boxOf = kept('mail', () => ({ mails: [] }));         // what it knows of each player; stored
 *
 * export const mail: Feature = {
 *   opens: [CliModIndex.…],                                  // the client unlocks these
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
 */
import type { Feature } from '../Feature';
import { account } from './account';
import { adornments } from './adornments';
import { adventure } from './adventure';
import { battleBonus } from './battleBonus';
import { battles } from './battles';
import { cardChest } from './cardChest';
import { chests } from './chests';
import { coopEntries } from './coopEntries';
import { evolution } from './evolution';
import { fightRecords } from './fightRecords';
import { gems } from './gems';
import { giftCode } from './giftCode';
import { lineUps } from './lineUps';
import { loginWelfare } from './loginWelfare';
import { mail } from './mail';
import { notices } from './notices';
import { payments } from './payments';
import { plants } from './plants';
import { role } from './role';
import { skinShop } from './skins';
import { startUp } from './startUp';
import { tutorial } from './tutorial';
import { unlocks } from './unlocks';
import { videos } from './videos';
import { wireTest } from './wireTest';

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
