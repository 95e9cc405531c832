import { codes } from '../../../assets/data/lang/codes';
import { SC10305 } from '../../../src/proto/ProtoMessages';
import type { Accounts } from '../../Accounts';
import { Code } from '../../Code';
import { did } from '../../deeds';
import type { Feature } from '../../Feature';
import { SERVER_ID } from '../../login';
import { keptFor } from '../../periods';

const LONGEST_NAME = 64;
const SERVER_NAME = 'Garden';
/** How clients write a missing value. */
const NOTHING = '0';
/** In the tokens of stand-ins for mini-game platforms. Real ones are verified there. */
const PLAYER_IN_TOKEN = /token-of-([^"]+)/;

/** The account that the request admits. A platform's token counts, not an id added by clients. */
function accountIn(query: URLSearchParams, accounts: Accounts): string {
  const name = query.get('account') ?? NOTHING;
  const token = query.get('token') ?? NOTHING;
  if (token === NOTHING) return name === NOTHING ? '' : accounts.meantBy(name);
  const player = PLAYER_IN_TOKEN.exec(token)?.[1] ?? '';
  return name === NOTHING || name === player ? player : '';
}

const visitOf = keptFor('day', 'visits', () => ({ isTold: false }));

/** The code that refuses the name, or undefined. */
function faultOf(accounts: Accounts, name: string): Code | undefined {
  if (!name || name.length > LONGEST_NAME) return Code.NO_ACCOUNT;
  return accounts.barred.has(name) ? Code.ACCOUNT_LOCKED : undefined;
}

/** The account service and the list of game servers. */
export const login: Feature = {
  /** Runs before the other features send their state, which a new day may change. */
  enter(player) {
    const visit = visitOf(player);
    if (visit.isTold) return;
    visit.isTold = true;
    did(player, { kind: 'login' });
  },

  requests: {
    10305: () => SC10305.of({ args: [{ srv_id: SERVER_ID, srv_name: SERVER_NAME }] }),
  },

  web: {
    '/login'({ query }, { accounts, seconds }) {
      const name = accountIn(query, accounts);
      const fault = faultOf(accounts, name);
      if (fault) return { success: 0, msg: codes[fault]?.join(' / ') };
      const { id, ticket } = accounts.admit(name, query.get('language') === 'ch');
      return { success: 1, uid: id, ticket, time: seconds };
    },

    '/servers'({ origin }) {
      const { hostname, port, protocol } = new URL(origin);
      const ports = Number(port) || (protocol === 'https:' ? 443 : 80);
      const server = { host: hostname, ports, tip: '' };
      return [
        { ...server, num: SERVER_ID, name: SERVER_NAME, state: 1 },
        // Closed for maintenance.
        { ...server, num: SERVER_ID + 1, name: 'Greenhouse', state: 0 },
      ];
    },
  },

  settings: ({ origin }) => ({
    login_url: `${origin}/login?account=[SDKUserID]&token=[Token]&language=[Language]`,
    server_url: `${origin}/servers`,
  }),
};
