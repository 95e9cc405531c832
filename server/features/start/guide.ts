import { SC10327, SC11300 } from '../../../src/proto/ProtoMessages';
import { lobbyOf } from '../../battle/Lobby';
import { passedOf } from '../../battle/progress';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';

/** Steps that every player has behind them: without any, the client keeps its main screen closed. */
const FIRST_STEPS = [1];
/** More than the tutorial has: whoever names more isn't playing it. */
const MOST_STEPS = 1000;

const stepsOf = kept('tutorial', () => new Set(FIRST_STEPS));

/** The steps that the player has seen, and the dungeons passed. */
export const guide: Feature = {
  enter(player) {
    const list = [...passedOf(player)].map(([type, val]) => ({ type, val }));
    player.send(SC10327.of({ list }));
    player.send(SC11300.of({ ids: [...stepsOf(player)].map((id) => ({ id })) }));
  },

  requests: {
    11300(player, { id }) {
      const steps = stepsOf(player);
      if (id > 0 && steps.size < MOST_STEPS) steps.add(id);
    },

    /** The player skips the tutorial, and the battle in which it may be. */
    11314: (player) => lobbyOf(player.server).skip(player),
  },
};
