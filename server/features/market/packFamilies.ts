import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import {
  type Message,
  SC12300,
  SC12301,
  SC13100,
  SC13101,
  SC13200,
  SC13201,
  SC16100,
  SC16101,
} from '../../../src/proto/ProtoMessages';
import { AssetVOCodeType } from '../../../src/proto/ProtoVO';
import type { Rewards } from '../../rewards';

const { GOLD } = AssetVOCodeType;
const [SILVER_BOX, GOLD_BOX] = [1011, 1012];

/** An offer in the form used by messages. */
export type PackRecord = NonNullable<Parameters<typeof SC13200.of>[0]['tasks']>[number];

/** Packs that are offered on the same occasions. */
export interface Family {
  /** The feature that sells them. */
  readonly feature: Mod;
  /** The store's id for them. */
  readonly product: string;
  /** Keys of their names and descriptions: one per occasion, or one for all. */
  readonly names: readonly string[];
  readonly descs?: readonly string[];
  readonly hours: number;
  readonly gives: Rewards;
  /** Some packs are sold for money, others for diamonds. */
  readonly yuan: number;
  readonly diamonds: number;
  /** The contents' single prices in the shop, in diamonds. Ten are worth a yuan. */
  readonly worth: number;
  /** The messages for all offers, and for the result of a purchase. */
  readonly list: (tasks: PackRecord[]) => Message;
  readonly answer: (result: { code: number; id: number }) => Message;
}

const small = {
  hours: 24,
  gives: [
    [GOLD_BOX, 1],
    [GOLD, 1500],
  ],
  yuan: 6,
  diamonds: 100,
  worth: 180,
} as const;

const large = {
  hours: 48,
  gives: [
    [SILVER_BOX, 2],
    [GOLD, 3000],
  ],
  yuan: 12,
  diamonds: 120,
  worth: 220,
} as const;

/** Levels of the player and of their best plant that trigger a pack. */
export const playerLevels = [5, 10, 15, 20, 25];
export const plantLevels = [5, 7, 9];

const keys = (count: number, first = 1) =>
  Array.from({ length: count }, (_, i) => `lev_bag_${first + i}`);

export const timed: Family = {
  ...small,
  feature: Mod.PUSH_GIFT,
  product: 'timedPack',
  names: ['gift_bag_1'],
  list: (tasks) => SC12300.of({ tasks }),
  answer: (result) => SC12301.of(result),
};

export const levelled: Family = {
  ...large,
  feature: Mod.PUSH_GIFT2,
  product: 'levelPack',
  names: keys(playerLevels.length),
  list: (tasks) => SC16100.of({ tasks }),
  answer: (result) => SC16101.of(result),
};

export const revenge: Family = {
  ...small,
  feature: Mod.REVENGE_GIFT_VIEW,
  product: 'revengePack',
  names: ['gift_revenge'],
  list: (tasks) => SC13100.of({ tasks }),
  answer: (result) => SC13101.of(result),
};

export const upgrade: Family = {
  ...large,
  feature: Mod.UPGRADE_GIFT_VIEW,
  product: 'upgradePack',
  names: ['gift_lev_9'],
  descs: keys(plantLevels.length, playerLevels.length + 1),
  list: (tasks) => SC13200.of({ tasks }),
  answer: (result) => SC13201.of(result),
};

export const families: readonly Family[] = [timed, levelled, revenge, upgrade];
