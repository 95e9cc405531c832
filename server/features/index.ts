/**
 * The game, feature by feature. To add one, write a module like `account/role.ts` and list it.
 *
 * ```ts
 * const boxOf = kept('mail', () => ({ mails: [] }));         // kept for each player, and stored
 *
 * export const mail: Feature = {
 *   requests: {
 *     11000: (player) => SC11000.of({ mails: boxOf(player).mails }),
 *     11007(player, { ids }) {                                // CS11007, typed by its id
 *       …
 *       gain(player, { gold: 100 });                          // pushes go out at once,
 *       return SC11007.of({ code: Code.CLAIMED });            // the answer comes last
 *     },
 *   },
 *   enter: (player) => player.send(…),                       // state that the client doesn't request
 *   web: { '/gift': ({ query }) => Code.DONE },              // HTTP services
 *   settings: ({ origin }) => ({ card_url: `${origin}/gift?code=[code]` }),
 * };
 * ```
 *
 * Clients can't be trusted: check prices, limits, permissions and everything that a request refers
 * to. Refuse with an even `Code`; `DONE` is a silent success. The time is `player.server.seconds`.
 * Requests that no feature answers are logged once.
 *
 * `Feature` lists what else a feature can define: the items it gives, its bonuses for plants, the
 * deeds it counts. Common code gets all this from the features, and imports none of them.
 */
import type { Feature } from '../Feature';
import { giftCode } from './account/giftCode';
import { headAdorn } from './account/headAdorn';
import { role } from './account/role';
import { battleBonus } from './battle/battleBonus';
import { battles } from './battle/battles';
import { cardChest } from './battle/cardChest';
import { coopEntries } from './battle/coopEntries';
import { fightBox } from './battle/fightBox';
import { fightRecord } from './battle/fightRecord';
import { unlocks } from './common/unlocks';
import { adventure } from './events/adventure';
import { arena } from './events/arena';
import { bossBox } from './events/bossBox';
import { dailyWelfare } from './events/dailyWelfare';
import { dial } from './events/dial';
import { growthFund } from './events/growthFund';
import { integral } from './events/integral';
import { loginWelfare } from './events/loginWelfare';
import { mainTask } from './events/mainTask';
import { risk } from './events/risk';
import { task } from './events/task';
import { unionDungeon } from './events/unionDungeon';
import { ad } from './gains/ad';
import { battlefield } from './garden/battlefield';
import { fossil } from './garden/fossil';
import { gem } from './garden/gem';
import { lineUp } from './garden/lineUp';
import { plant } from './garden/plant';
import { email } from './main/email';
import { notice } from './main/notice';
import { cards } from './market/cards';
import { charge } from './market/charge';
import { freeBoxes } from './market/freeBoxes';
import { moneyShop } from './market/moneyShop';
import { packs } from './market/packs';
import { rechargeGift } from './market/rechargeGift';
import { shop } from './market/shop';
import { superBox } from './market/superBox';
import { chat } from './people/chat';
import { friend } from './people/friend';
import { personalInfo } from './people/personalInfo';
import { promotion } from './people/promotion';
import { rank } from './people/rank';
import { rooms } from './people/rooms';
import { union } from './people/union';
import { xyx } from './people/xyx';
import { guide } from './start/guide';
import { login } from './start/login';
import { platformReports } from './start/platformReports';
import { startUp } from './start/startUp';
import { wireTest } from './start/wireTest';

export const features: readonly Feature[] = [
  startUp,
  login,
  giftCode,
  loginWelfare,
  email,
  notice,
  headAdorn,
  role,
  plant,
  battlefield,
  fossil,
  charge,
  gem,
  lineUp,
  battles,
  battleBonus,
  risk,
  coopEntries,
  fightRecord,
  fightBox,
  cardChest,
  ad,
  guide,
  chat,
  rooms,
  personalInfo,
  rank,
  union,
  xyx,
  shop,
  superBox,
  freeBoxes,
  moneyShop,
  cards,
  packs,
  rechargeGift,
  arena,
  unionDungeon,
  task,
  mainTask,
  adventure,
  growthFund,
  integral,
  // After the season's end, which reduces trophies.
  friend,
  bossBox,
  dial,
  dailyWelfare,
  unlocks,
  wireTest,
  platformReports,
  promotion,
];
