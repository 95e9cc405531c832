import { TreasureChestEData } from '../../../assets/data/small';
import { ChestAction, ChestState } from '../../../src/dataEnum/ChestEnum';
import { type Item, SC16400, SC16401, SC16402 } from '../../../src/proto/ProtoMessages';
import { alarm } from '../../alarm';
import { pay } from '../../assets';
import { careerOf } from '../../battle/career';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import { openBox } from '../../openBox';
import type { Player } from '../../Player';
import { hasMonthCard } from '../../privileges';
import { ChestRow } from './ChestRow';

type Slot = Item<SC16400, 'chest_list'>;

const kinds = TreasureChestEData.TreasureChestTreasureEData ?? {};
const settings = TreasureChestEData.TreasureChestStaticEData;
const [unit, [, price]] = settings?.cost_del_time ?? [1, [0, 0]];
const saved = settings?.ad_del_time ?? 0;

/** Seconds for a new player's first chests. The first one is ready. */
const FIRST = [0, 30, 300];
/** A new player doesn't wait long for chests won in battle, either. */
const SOON = { chests: 4, seconds: 300 };

const shelfOf = kept('chests', () => {
  const row = new ChestRow();
  for (const [i, seconds] of FIRST.entries()) row.add(i + 1, seconds);
  row.unlock(1, 0);
  return { row };
});

const wake = alarm((player) => change(player, () => watch(player)));

/** Makes sure that the client is told when a chest finishes unlocking. */
function watch(player: Player): void {
  wake(player, shelfOf(player).row.settle(player.server.seconds));
}

const record = ({ times: _, ...slot }: Slot) => SC16401.of({ code: Code.DONE, ...slot });

/** Changes the row and sends the client every slot that has changed, except one. */
function change(player: Player, act: () => void, except = 0): void {
  const { row } = shelfOf(player);
  const before = row.records;
  act();
  for (const [i, slot] of row.records.entries()) {
    const same = JSON.stringify(slot) === JSON.stringify(before[i]);
    if (!same && slot.chest_pos !== except) player.send(record(slot));
  }
}

const all = (player: Player) => {
  const { records } = shelfOf(player).row;
  return SC16400.of({ vip: hasMonthCard(player) ? 1 : 0, chest_list: records });
};

/** Gives the player a chest. Returns false if all slots are taken. */
export function winChest(player: Player, kind: number): boolean {
  const lasts = careerOf(player).chests < SOON.chests ? SOON.seconds : undefined;
  const position = shelfOf(player).row.add(kind, lasts);
  const slot = shelfOf(player).row.records[position - 1];
  if (!slot) return false;
  player.send(record(slot));
  player.send(SC16402.of({ items: [{ chest_Id: kind, pos: position }] }));
  return true;
}

/** The code that refuses an action, or undefined once it has been carried out. */
const actions: Readonly<Record<number, (player: Player, slot: Slot) => number | undefined>> = {
  [ChestAction.UNLOCK](player, { chest_pos, chest_state }) {
    if (chest_state !== ChestState.LOCKED) return Code.CHEST_MUST_WAIT;
    shelfOf(player).row.unlock(chest_pos, player.server.seconds);
    return undefined;
  },

  [ChestAction.QUEUE](player, { chest_pos, chest_state }) {
    if (!hasMonthCard(player)) return Code.NO_MONTH_CARD;
    if (chest_state !== ChestState.WAITING) return Code.CHEST_LINE_FULL;
    shelfOf(player).row.queue(chest_pos);
    return undefined;
  },

  [ChestAction.VIDEO](player, { chest_pos, chest_state, chest_id, times }) {
    if (chest_state !== ChestState.UNLOCKING) return Code.CHEST_NOT_READY;
    if (times >= (kinds[chest_id]?.ad_times ?? 0)) return Code.BAD_REQUEST;
    shelfOf(player).row.shorten(chest_pos, saved);
    return undefined;
  },

  [ChestAction.OPEN_NOW](player, slot) {
    const { chest_state: state, time } = slot;
    if (state === ChestState.LOCKED) return Code.CHEST_NOT_READY;
    // The chest may have become ready meanwhile: then no time is left, and it costs nothing.
    const left = state === ChestState.UNLOCKING ? time - player.server.seconds : time;
    if (!pay(player, { diamond: Math.ceil(left / unit) * price })) return Code.TOO_FEW_DIAMONDS;
    return open(player, slot);
  },

  [ChestAction.CLAIM](player, slot) {
    return slot.chest_state === ChestState.READY ? open(player, slot) : Code.CHEST_NOT_READY;
  },
};

function open(player: Player, { chest_pos, chest_id }: Slot): undefined {
  shelfOf(player).row.clear(chest_pos);
  player.send(all(player));
  openBox(player, kinds[chest_id]?.reward ?? 0);
}

/** Chests won in battle, which take time to open. */
export const fightBox: Feature = {
  enter(player) {
    watch(player);
    player.send(all(player));
  },

  /** With a month card, a second chest can be queued behind the one that is unlocking. */
  hears(player, deed) {
    if (deed.kind === 'card' && deed.card === 'month') player.send(all(player));
  },

  requests: {
    16401(player, { opt, pos, id }) {
      change(player, () => watch(player));
      const { row } = shelfOf(player);
      const slot = row.records[pos - 1];
      const action = actions[opt];
      if (!slot?.chest_id || slot.chest_id !== id) return SC16401.of({ code: Code.NO_CHEST });
      if (!action) return SC16401.of({ code: Code.BAD_REQUEST });
      let fault: number | undefined;
      change(
        player,
        () => {
          fault = action(player, slot);
          watch(player);
        },
        pos,
      );
      if (fault) return SC16401.of({ code: fault });
      // Only the full list says how many videos were watched.
      if (opt === ChestAction.VIDEO) player.send(all(player));
      return record(row.records[pos - 1] ?? slot);
    },
  },
};
