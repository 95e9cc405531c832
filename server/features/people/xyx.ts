import { WxEData } from '../../../assets/data/invitations';
import { SC11306, SC11307, SC11308, SC11309 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { give } from '../../rewards';

/** The field can't hold more. */
const MOST_FRIENDS = 127;

const rows = WxEData.WxInviteEData ?? {};
const collectItems = WxEData.WxStaticEData?.collect_items ?? [];

const stateOf = kept('invitations', () => ({
  /** True until the inviter is known, or the player returns with a name. */
  isNew: true,
  friends: 0,
  /** The rows whose reward has been given. */
  claimed: new Set<number>(),
  hasCollected: false,
}));

/** The state of a reward: not reached, ready to claim, or given. */
function statusOf(player: Player, id: number): 0 | 1 | 2 {
  const { friends, claimed } = stateOf(player);
  if (claimed.has(id)) return 2;
  return friends >= (rows[id]?.num ?? Number.POSITIVE_INFINITY) ? 1 : 0;
}

const invitationsOf = (player: Player) =>
  SC11309.of({
    num: Math.min(stateOf(player).friends, MOST_FRIENDS),
    items: Object.keys(rows).map((id) => ({
      id: Number(id),
      status: statusOf(player, Number(id)),
    })),
  });

/** Features of mini-game platforms: rewards for inviting friends and collecting the game. */
export const xyx: Feature = {
  enter(player, isBack) {
    if (!isBack && player.name) stateOf(player).isNew = false;
  },

  requests: {
    /** The server can't see whether the player has collected the game. */
    11306: (player) => SC11306.of({ status: stateOf(player).hasCollected ? 2 : 1 }),

    11307(player) {
      const state = stateOf(player);
      if (state.hasCollected) return SC11307.of({ code: Code.REWARD_CLAIMED });
      state.hasCollected = true;
      give(player, collectItems);
      return SC11307.of({ code: Code.DONE });
    },

    11308(player, { id }) {
      const status = statusOf(player, id);
      if (status === 2) return SC11308.of({ code: Code.REWARD_CLAIMED, id });
      if (status === 0) return SC11308.of({ code: Code.REWARD_NOT_REACHED, id });
      stateOf(player).claimed.add(id);
      give(player, rows[id]?.items ?? []);
      return SC11308.of({ code: Code.DONE, id });
    },

    /** The platform's data are encrypted, so the server counts the friends itself. */
    11309: invitationsOf,

    /** A new player names the player who invited them. */
    11311(player, { id }) {
      const state = stateOf(player);
      const inviter = player.server.accounts.player(id);
      if (!state.isNew || !inviter || inviter === player) return;
      state.isNew = false;
      stateOf(inviter).friends++;
      inviter.send(invitationsOf(inviter));
    },
  },
};
