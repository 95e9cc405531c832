/*
 * Manages the pieces that players can wear, one per type, from a table of pieces. Ownership is
 * worked out whenever it is needed; what is stored is the pieces won, seen and worn. Requests list
 * the pieces, put one on or mark one as seen, and each changed piece is sent to the client with
 * its new state.
 */
import { ChatAdornEData } from '../../../assets/data/ChatAdornEData';
import { AdornCondition, AdornState } from '../../../src/dataEnum/HeadAdornType';
import { SC12600, SC12601, SC12603 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { ownsPlant } from '../../garden';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { sendRecord } from '../../profile';

const { LOCKED, OWNED, WORN } = AdornState;
const { AT_ONCE, WITH_PLANT } = AdornCondition;

const pieces = Object.entries(ChatAdornEData.ChatAdornChatBoxEData ?? {}).map(([id, row]) => ({
  id: Number(id),
  ...row,
}));
type Piece = (typeof pieces)[number];

const types = [...new Set(pieces.map(({ type }) => type))];
/**
 * Whole-number keys are listed in ascending order, so this is the type's lowest id.
 */
const first = (type: number) => pieces.find((piece) => piece.type === type)?.id ?? 0;

/** Pieces that the player has looked at. */
const seenBy = kept('adornmentsSeen', () => new Set(types.map(first)));

/** Pieces won as rewards. */
const wonBy = kept('adornments', () => new Set<number>());

/**
 * Pieces that are free or come with a plant are never stored: getting the plant is enough to own
 * them.
 */
const owns = (player: Player, { id, con, par }: Piece) =>
  con === AT_ONCE || (con === WITH_PLANT && ownsPlant(player, par)) || wonBy(player).has(id);

function stateOf(player: Player, piece: Piece): { id: number; state: number; is_new: number } {
  const { id, type } = piece;
  // A locked piece is never reported as new, even if the player hasn't looked at it.
  if (!owns(player, piece)) return { id, state: LOCKED, is_new: 0 };
  const state = player.worn.get(type) === id ? WORN : OWNED;
  return { id, state, is_new: seenBy(player).has(id) ? 0 : 1 };
}

const tell = (player: Player, piece: Piece) =>
  player.send(SC12601.of({ code: Code.DONE, adorn_type: piece.type, ...stateOf(player, piece) }));

/** Gives a piece; the client shows it. */
function gainAdornment(player: Player, id: number): void {
  const piece = pieces.find((one) => one.id === id);
  // Winning a piece that is already owned in any way changes nothing and sends nothing.
  if (!piece || owns(player, piece)) return;
  // Must precede the messages, because the state sent is worked out from this set.
  wonBy(player).add(id);
  player.send(SC12603.of({ bid: id, num: 1 }));
  tell(player, piece);
}

const find = (type: number, id: number) =>
  pieces.find((piece) => piece.type === type && piece.id === id);

/** Faces, their frames, and chat bubbles. */
export const headAdorn: Feature = {
  gives: [{ has: (item) => pieces.some(({ id }) => id === item), give: gainAdornment }],

  /** Runs before the player's record is sent, which includes the pieces worn. */
  enter(player) {
    // Fills only types without a choice, so what the player wears already is kept.
    for (const type of types) if (!player.worn.has(type)) player.worn.set(type, first(type));
  },

  requests: {
    12600(player) {
      const list = types.map((adorn_type) => ({
        adorn_type,
        info_list: pieces
          .filter(({ type }) => type === adorn_type)
          .map((piece) => stateOf(player, piece)),
      }));
      return SC12600.of({ adorn_info: { list } });
    },

    12601(player, { adorn_type, id }) {
      const piece = find(adorn_type, id);
      if (!piece || !owns(player, piece))
        return SC12601.of({ code: Code.ADORNMENT_NOT_OWNED, adorn_type, id });
      // Has to be read before the next line replaces it.
      const former = find(adorn_type, player.worn.get(adorn_type) ?? 0);
      player.worn.set(adorn_type, id);
      sendRecord(player);
      // Both are told after the change, so the former piece is reported as owned and the new one
      // as worn.
      if (former) tell(player, former);
      tell(player, piece);
    },

    12602(player, { adorn_type, id }) {
      const piece = find(adorn_type, id);
      if (!piece) return;
      seenBy(player).add(id);
      tell(player, piece);
    },
  },
};
