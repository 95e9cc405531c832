import { GameEData } from '../../../assets/data/GameEData';
import { FRAGMENT, TalentGemEData } from '../../../assets/data/gems';
import { ItemEData } from '../../../assets/data/ItemEData';
import { GemCondition } from '../../../src/dataEnum/GemCondition';
import { ItemType } from '../../../src/dataEnum/ItemType';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { SC12700, SC12701, SC12703 } from '../../../src/proto/ProtoMessages';
import { gain } from '../../assets';
import { type Bonus, tellBonuses } from '../../bonuses';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { isOpen } from '../../unlocks';

const rows = Object.entries(TalentGemEData.TalentGemTalentEData ?? {}).map(([bid, row]) => ({
  bid: Number(bid),
  ...row,
}));
type Gem = (typeof rows)[number];

/** The levels of each slot, from 0 on. */
const slots = new Map<number, Gem[]>();
for (const row of rows) slots.set(row.pos, [...(slots.get(row.pos) ?? []), row]);
/** The gold for a fragment that no slot needs. */
const FRAGMENT_GOLD = 60;

const stockOf = kept('gems', () => ({
  /** By slot, for the gems that fragments raise. */
  levels: new Map<number, number>(),
  fragments: new Map<number, number>(),
}));

const priceOf = ({ cost }: Gem) => cost[0]?.at(-1) ?? 0;
const isRaised = ([first]: readonly Gem[]) => first?.con === GemCondition.Fragments;

function totalLevel(player: Player): number {
  return [...stockOf(player).levels.values()].reduce((sum, level) => sum + level, 0);
}

/** Slots without fragments rise by themselves once the total level of the others is high enough. */
function levelOf(player: Player, pos: number): number {
  const levels = slots.get(pos) ?? [];
  if (isRaised(levels)) return stockOf(player).levels.get(pos) ?? 0;
  const total = totalLevel(player);
  return levels.filter((gem) => gem.next_bid !== undefined && priceOf(gem) <= total).length;
}

const gemOf = (player: Player, pos: number) => slots.get(pos)?.[levelOf(player, pos)];

function recordOf(player: Player, pos: number) {
  const gem_assets = String(stockOf(player).fragments.get(pos) ?? 0);
  return { gem_assets, bid: gemOf(player, pos)?.bid ?? 0, pos, lv: levelOf(player, pos) };
}

const allGems = (player: Player) =>
  SC12700.of({
    code: Code.DONE,
    total_lv: String(totalLevel(player)),
    talent_info: { list: [...slots.keys()].map((pos) => recordOf(player, pos)) },
  });

/** Gems refer to the displayed attribute, which refers to the one that takes effect. */
const bonusesOf = (player: Player): Bonus[] =>
  [...slots.keys()].flatMap((pos) => {
    const gem = levelOf(player, pos) > 0 ? gemOf(player, pos) : undefined;
    return (gem?.attr ?? []).map(
      ([shown = 0, value = 0]) => [GameEData.AttachAttr?.[shown]?.attr ?? 0, value] as const,
    );
  });

/** How many fragments a slot can still use. */
function needOf(player: Player, pos: number): number {
  const ahead = (slots.get(pos) ?? []).slice(levelOf(player, pos));
  const price = ahead.reduce((sum, gem) => sum + (gem.next_bid ? priceOf(gem) : 0), 0);
  return price - (stockOf(player).fragments.get(pos) ?? 0);
}

/** The slot that gets the next fragments: the lowest one that needs any. */
function neediest(player: Player): number | undefined {
  const open = [...slots]
    .filter(([pos, levels]) => isRaised(levels) && needOf(player, pos) > 0)
    .map(([pos]) => ({ pos, level: levelOf(player, pos), need: needOf(player, pos) }));
  return open.sort((a, b) => a.level - b.level || b.need - a.need)[0]?.pos;
}

/** Whether the player could use more fragments. */
export const needsFragments = (player: Player): boolean => neediest(player) !== undefined;

/**
 * Adds fragments for a slot, or for any (0). They go to where they are needed; once all gems are
 * complete, they become gold.
 */
function gainFragments(player: Player, count: number, slot: number): void {
  const { fragments } = stockOf(player);
  let left = count;
  while (left > 0) {
    const pos = needOf(player, slot) > 0 ? slot : neediest(player);
    if (pos === undefined) break;
    const part = Math.min(left, needOf(player, pos));
    const num = (fragments.get(pos) ?? 0) + part;
    fragments.set(pos, num);
    left -= part;
    player.send(SC12703.of({ bid: gemOf(player, pos)?.bid ?? 0, num }));
  }
  if (left > 0) gain(player, { gold: left * FRAGMENT_GOLD });
}

function raise(player: Player, bid: number): SC12701 {
  const refuse = (code: number) => SC12701.of({ code, total_lv: String(totalLevel(player)) });
  if (!isOpen(player, CliModIndex.STAR)) return refuse(Code.NOT_OPEN);
  const gem = rows.find((row) => row.bid === bid);
  if (!gem || gemOf(player, gem.pos) !== gem) return refuse(Code.REPEATED);
  if (!gem.next_bid) return refuse(Code.GEM_AT_TOP_LEVEL);
  if (gem.con !== GemCondition.Fragments) return refuse(Code.FAILED);
  const { pos } = gem;
  const { levels, fragments } = stockOf(player);
  const held = fragments.get(pos) ?? 0;
  if (held < priceOf(gem)) return refuse(Code.TOO_FEW_FRAGMENTS);
  fragments.set(pos, held - priceOf(gem));
  levels.set(pos, levelOf(player, pos) + 1);
  // Other gems may have risen with this one.
  player.send(allGems(player));
  tellBonuses(player);
  const total_lv = String(totalLevel(player));
  return SC12701.of({ code: Code.DONE, total_lv, list: [recordOf(player, pos)] });
}

/** Gems make all plants stronger. */
export const gem: Feature = {
  gives: [
    {
      has: (item) => ItemEData.ItemEData?.[item]?.type === ItemType.debris,
      give: (player, item, count) => gainFragments(player, count, item - FRAGMENT),
    },
  ],
  bonuses: bonusesOf,

  requests: {
    12700: allGems,
    12701: (player, { id }) => raise(player, id),
  },
};
