import { EVOLUTION_KEY } from '../../src/dataEnum/FossilEnum';
import { ItemType } from '../../src/dataEnum/ItemType';
import type { Data, Row } from '../../src/dataEnum/tables';
import { adornments } from './adornments';
import { numbered, round } from './curve';
import { FRAGMENT } from './gems';
import { plants, plantsOf, stoneId } from './plants';
import { skins } from './skins';

type Item = Row<'ItemEData', 'ItemEData'>;
type Band = Row<'ItemEData', 'ItemBoxGroupByIDEData'>[number];

/** Currencies with an item text of their own; the others use their display name. */
const named = [1, 2, 3, 4, 20, 21, 22];
/** Items with a description of their own. */
const explained = [...named, 24, 25, 26];
/** Currencies whose gains fly to their counter. */
const flying = [1, 2, 3, 4, 20];
/** Keys, whose gains are only displayed. */
const shown = [21, 22];
/** Keys and the boxes they open. */
const keyBoxes: Record<number, number> = { 21: 1012, 22: 1011 };

function currency(code: number): Item {
  const box = keyBoxes[code];
  return {
    bid: code,
    type: ItemType.Asset,
    name: named.includes(code) ? `item${code}` : `asset_desc${code}`,
    ...(explained.includes(code) && { desc: `itemdesc${code}` }),
    icon: String(code),
    quality: code === 1 ? 4 : code === 2 ? 2 : 1,
    ...(box && { key_box: box, jump: 14 }),
    is_push: flying.includes(code) ? 1 : shown.includes(code) ? 2 : 0,
  };
}

/** Boxes with the number of their picture and quality, and how much they are worth. */
const boxes: Record<number, { look: number; worth: number }> = {
  // Battle chests, from wood to magic.
  1001: { look: 1, worth: 1 },
  1002: { look: 2, worth: 2.5 },
  1003: { look: 3, worth: 6 },
  1004: { look: 4, worth: 15 },
  // The co-op card chest.
  1005: { look: 2, worth: 3 },
  // The boxes of the silver and the gold key.
  1011: { look: 3, worth: 5 },
  1012: { look: 4, worth: 12 },
  // The super box of ten draws.
  1020: { look: 4, worth: 45 },
};

/** Boxes with the same contents for everybody: what, and how much of it. */
const DIAMOND_PARCEL = 1021;
const presents: Record<number, { holds: readonly [item: number, amount: number] }> = {
  [DIAMOND_PARCEL]: { holds: [1, 5] },
};
/** The player chooses its contents. */
const WISH_BOX = 1022;

const box = (bid: number, look: number): Item => ({
  bid,
  type: ItemType.Box,
  name: `item${bid}`,
  icon: `chest${look}`,
  icon2: `chest${look}Open`,
  anim: String(1000 + look),
  quality: look,
});

const bands: Band['lev'][] = [
  [1, 5],
  [6, 10],
  [11, 16],
  [17, 30],
];

/** Gold, and cards of each quality; rare ones only in sufficiently valuable boxes. */
function contents(worth: number, band: number): Band {
  const growth = worth * 1.7 ** band;
  const cards = [6, 2, 0.5, 0.06]
    .map((share, i) => ({ quality: i + 1, amount: Math.round(growth * share) }))
    .filter(({ amount }) => amount > 0);
  return {
    lev: bands[band] ?? [1, 30],
    items: [
      [2, `${round(30 * growth)}-${round(60 * growth)}`, 0, '2'],
      ...cards.map(({ quality, amount }): Band['items'][number] => [
        `box_item${quality + 2}`,
        String(amount),
        quality,
        `random${quality}`,
      ]),
    ],
    item6_show: cards.map(({ quality }, i) => [i + 1, plantsOf(quality).map((plant) => [plant])]),
    title: 'item_boxtitle1',
  };
}

const present = ([item, amount]: readonly [number, number]): Band[] => [
  { lev: [1, 30], items: [[item, String(amount), 0, String(item)]] },
];

const stones = plants.map(({ quality }, i): [number, Item] => {
  const bid = stoneId(i + 1);
  const texts = { name: `item${bid}`, desc: `item${bid}_desc` };
  return [bid, { bid, type: ItemType.Fossil, ...texts, icon: `stone${quality}`, quality }];
});

const worn = adornments.flatMap(({ type, first, icons }) =>
  icons.map((icon, place): [number, Item] => {
    const bid = first + place;
    const texts = { name: `chat${type}_name${place + 1}`, desc: `itemdesc${first}` };
    return [bid, { bid, type: ItemType.HeadAdorn, ...texts, icon, quality: 2 }];
  }),
);

/** Fragments for any gem, and for the six gems they raise. */
const fragment = (bid: number): Item => ({
  bid,
  type: ItemType.debris,
  name: `item${bid}`,
  desc: `item${FRAGMENT}_desc`,
  icon: `fragment${bid - FRAGMENT}`,
  quality: 2,
});

const skin = (bid: number): Item => ({
  bid,
  type: ItemType.Skin,
  name: `skin${bid}`,
  desc: `itemdesc${bid}`,
  icon: String(bid),
  quality: 3,
});

export const ItemEData: Data<'ItemEData'> = {
  ItemEData: {
    ...numbered(1, 27, currency),
    28: { bid: 28, type: ItemType.Asset, name: 'item28', icon: '28', quality: 2 },
    ...Object.fromEntries(
      Object.entries(boxes).map(([bid, { look }]) => [bid, box(Number(bid), look)]),
    ),
    [WISH_BOX]: { ...box(WISH_BOX, 4), icon: 'chest5', icon2: 'chest5Open' },
    [DIAMOND_PARCEL]: { ...box(DIAMOND_PARCEL, 1), icon: 'chest6', icon2: 'chest6Open' },
    // The evolution chests, one per quality.
    ...numbered(2081, 2084, (bid) => box(bid, bid - 2080)),
    [EVOLUTION_KEY]: {
      bid: EVOLUTION_KEY,
      type: ItemType.FossilKey,
      name: 'item6000',
      desc: 'item6000_desc',
      icon: 'chestKey',
      quality: 3,
    },
    ...Object.fromEntries([...stones, ...worn]),
    ...numbered(FRAGMENT, FRAGMENT + 6, fragment),
    ...Object.fromEntries(Object.keys(skins).map((bid) => [bid, skin(Number(bid))])),
  },
  ItemBoxGroupByIDEData: Object.fromEntries([
    ...Object.entries(boxes).map(([bid, { worth }]) => [
      bid,
      bands.map((_, band) => contents(worth, band)),
    ]),
    ...Object.entries(presents).map(([bid, { holds }]) => [bid, present(holds)]),
  ]),
  ItemStaticEData: {
    quality0: '#ffffff',
    quality1: '#8fd14f',
    quality2: '#4fb7f5',
    quality3: '#c07bf2',
    quality4: '#ffc23c',
  },
};
