/*
 * Lets a player pay for a run, pick plants from its offers, fight battles that count as wins or
 * losses, and collect rewards for the wins. The whole state is the ArenaRun that runOf returns,
 * and the requests, the battle listener and the fight rules all work on it. The fault functions
 * check a step without changing the run, and undefined from them means that the step may go on.
 * The steps depend on each other: a run must be begun before plants are picked, be ready before a
 * fight, and be over before it can be ended.
 */
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { MatchType } from '../../../src/proto/codes';
import { SC12200, SC12201, SC12202, SC12203, SC12204 } from '../../../src/proto/ProtoMessages';
import { AssetVOCodeType } from '../../../src/proto/ProtoVO';
import { pay } from '../../assets';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { give } from '../../rewards';
import { isOpen } from '../../unlocks';
import { ArenaRun, arenaDeck } from './ArenaRun';

const ARENA = MatchType.BATTLE_TYPE_COMPETITION;
/** The tickets for a run. */
const ENTRY = 1;

/** What a player can do with their run. */
enum Option {
  ENTER = 1,
  END = 2,
}

export const runOf = kept('arena', () => new ArenaRun());

/** Everything shown by the card on the activity page. */
function listOf(player: Player): SC12200 {
  const { wins, losses, status } = runOf(player);
  const arena = {
    id: ARENA,
    con_type: AssetVOCodeType.ARENA_TICKETS,
    con_need: ENTRY,
    show_win: wins,
    show_loss: losses,
    status,
    max_score: player.assets.max_score,
  };
  return SC12200.of({
    act_ids: [ARENA],
    activity_list: [{ arena: [arena], mirr: [], risk: [], union_dung: [] }],
  });
}

function recordOf(player: Player): SC12201 {
  const run = runOf(player);
  return SC12201.of({
    id: ARENA,
    set_status: run.status,
    show_win: run.wins,
    show_loss: run.losses,
    plant_bids: run.plants,
    plants_shows: run.offers,
    gain_lists: run.track(player),
  });
}

function enter(player: Player): Code {
  if (!isOpen(player, CliModIndex.ARENA)) return Code.NOT_OPEN;
  const run = runOf(player);
  if (run.isOpen) return Code.IN_ARENA;
  // Paying comes after the other checks, so a closed feature or a run that is still open costs no
  // ticket.
  if (!pay(player, { arena_tickets: ENTRY })) return Code.TOO_FEW_TICKETS;
  run.begin();
  return Code.DONE;
}

/** Also pays what hasn't been claimed. */
function end(player: Player): Code {
  const run = runOf(player);
  if (!run.isOpen) return Code.NO_ARENA_RUN;
  if (!run.isOver) return Code.REWARD_NOT_REACHED;
  // Closed before the rewards are given, so a second request to end the run gets NO_ARENA_RUN.
  run.isOpen = false;
  give(player, run.takeAll(player));
  return Code.DONE;
}

function pickFault(run: ArenaRun, plant: number): Code | undefined {
  if (!run.isOpen) return Code.NO_ARENA_RUN;
  // Only a plant in the current offers can be picked; the answer for other plants is REPEATED.
  return run.offers.includes(plant) ? undefined : Code.REPEATED;
}

function claimFault(run: ArenaRun, wins: number): Code | undefined {
  if (!run.isOpen) return Code.NO_ARENA_RUN;
  if (run.claimed.has(wins)) return Code.REWARD_CLAIMED;
  // With 3 wins, the rewards for 1, 2 and 3 wins can be claimed in any order, while 0 and 4 are
  // not reached.
  return wins >= 1 && wins <= run.wins ? undefined : Code.REWARD_NOT_REACHED;
}

function fightFault(player: Player): Code | undefined {
  const run = runOf(player);
  if (!isOpen(player, CliModIndex.ARENA)) return Code.NOT_OPEN;
  if (!run.isOpen) return Code.NO_ARENA_RUN;
  if (run.isOver) return Code.ARENA_RUN_OVER;
  return run.isReady ? undefined : Code.ARENA_PLANTS_MISSING;
}

/** A run of battles with plants that are picked along the way. */
export const arena: Feature = {
  enter(player) {
    const run = runOf(player);
    player.send(listOf(player));
    // Sending the run's record would open the panel.
    if (run.isOpen) player.send(SC12203.of({ code: Code.DONE, gain_lists: run.track(player) }));
  },

  // A loss always counts, but a win counts only if the battle wasn't worthless.
  hears(player, deed) {
    if (deed.kind !== 'battle' || deed.type !== ARENA) return;
    // Otherwise two accounts could take turns giving up at once.
    if (!deed.won || !deed.isWorthless) runOf(player).note(deed.won);
  },

  fights: {
    [ARENA]: {
      faultOf: fightFault,
      /** Neighbours have no run: they use any plants. */
      deck(player) {
        // The plants of an unfinished selection are not used: arenaDeck gets undefined until the
        // run is ready.
        const { isReady, plants } = runOf(player);
        return arenaDeck(isReady ? plants : undefined);
      },
    },
  },

  requests: {
    12200: listOf,

    /** The list is sent first, because the card takes its wins and losses only from there. */
    12201(player, { id }) {
      player.send(listOf(player));
      if (id === ARENA && runOf(player).isOpen) player.send(recordOf(player));
    },

    12202(player, { bid }) {
      const run = runOf(player);
      const fault = pickFault(run, bid);
      if (!fault) run.pick(bid);
      // Read after the pick, so the answer has the new plants and offers. After a refusal it has
      // the unchanged ones, which correct an outdated client.
      const { plants, offers } = run;
      return SC12202.of({ code: fault ?? Code.DONE, plant_bids: plants, plants_shows: offers });
    },

    12203(player, { gid }) {
      const run = runOf(player);
      const fault = claimFault(run, gid);
      const prize = run.prizeOf(player, gid);
      if (!fault && prize) {
        // From here on claimFault refuses the same number of wins, so the prize is given once per
        // run.
        run.claimed.add(gid);
        give(player, [prize]);
      }
      const gain_lists = prize ? [run.step(player, gid)] : [];
      return SC12203.of({ code: fault ?? Code.DONE, gain_lists });
    },

    12204(player, { id, option }) {
      // An unknown option finds no function here and becomes BAD_REQUEST, as does the id of
      // another activity.
      const act = { [Option.ENTER]: enter, [Option.END]: end }[option];
      const code = id === ARENA && act ? act(player) : Code.BAD_REQUEST;
      player.send(listOf(player));
      return SC12204.of({ id, code });
    },
  },
};
