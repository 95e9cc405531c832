/*
 * Answers a request for a player's profile, combining their public details, battle record, deck
 * and plants into one message. The battle record is copied field by field, so that other assets of
 * the player stay out of the answer.
 */
import { SC12010 } from '../../../src/proto/ProtoMessages';
import { AssetVO } from '../../../src/proto/ProtoVO';
import type { Feature } from '../../Feature';
import { deckOf, gardenOf } from '../../garden';
import type { Player } from '../../Player';
import { isVip } from '../../privileges';
import { profileOf } from '../../profile';

/** What a player has achieved, without what they own. */
function deedsOf(player: Player): AssetVO {
  const { win, loss, max_score, max_round } = player.assets;
  // The number of different entries in the garden, not the sum of their evolutions.
  const plant_num = gardenOf(player).plants.size;
  return Object.assign(new AssetVO(), { win, loss, max_score, max_round, plant_num });
}

/** A player's profile. */
export const personalInfo: Feature = {
  requests: {
    12010(player, { rid }) {
      const other = player.server.accounts.player(rid);
      // An unknown id gets no answer, and neither does a player whose name is still empty.
      if (!other?.name) return;
      const { id, name, sex, face_id, level } = profileOf(other);
      return SC12010.of({
        ...{ id, name, sex, lev: level },
        face_id: sex,
        vip: isVip(other) ? 1 : 0,
        asset: deedsOf(other),
        plant_bids: deckOf(other).map(({ bid }) => bid),
        plants: [...gardenOf(other).plants.values()].map(({ bid, evolved }) => ({
          bid,
          num: evolved,
        })),
        adorn_list: face_id,
      });
    },
  },
};
