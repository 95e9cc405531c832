import { ItemType } from '../../dataEnum/ItemType';
import type { Row } from '../../dataEnum/tables';
import { texts } from '../Localisation';
import { grouped } from '../text/format';
import { accessors } from './accessors';
import { type Id, reader } from './reader';

/** An id, or a record with the id in `bid` or else in `code`. */
export type ItemArgument = Id | { bid?: Id; code?: Id };

type Box = Row<'ItemEData', 'ItemBoxGroupByIDEData'>;

/**
 * Undefined rather than 0 or empty. Callers must check for it, as the tables return everything when
 * given no id.
 */
function idOf(item: ItemArgument | null | undefined): Id | undefined {
  const id = typeof item === 'object' && item !== null ? item.bid || item.code : item;
  return id || undefined;
}

/** The tables that determine what kind an id is, in order. */
const kinds = [
  [ItemType.Plant, accessors.getPlantEData],
  [ItemType.Skin, accessors.getPlantSkinEData],
  [ItemType.Asset, accessors.getAssetEData],
  [ItemType.Talent, accessors.getSkillTalentEData],
  [ItemType.HeadAdorn, accessors.getAdornEData],
  [ItemType.Gem, accessors.getGemEData],
] as const;

/** Where to look for a name, items first. */
const names: ((id: Id) => string | undefined)[] = [
  (id) => accessors.getItemEData(id)?.name,
  (id) => accessors.getAssetEData(id)?.desc,
  (id) => accessors.getPlantEData(id)?.name,
  (id) => accessors.getPlantSkinEData(id)?.name,
  (id) => accessors.getAdornEData(id)?.name,
  (id) => accessors.getGemEData(id)?.name,
];

type CommonRow =
  | Row<'ItemEData', 'ItemEData'>
  | Row<'PlantSubEData', 'PlantEData'>
  | Row<'PlantEData', 'PlantSkinEData'>
  | Row<'GameEData', 'Asset'>
  | Row<'SkillEData', 'SkillTalentEData'>
  | Row<'ChatAdornEData', 'ChatAdornChatBoxEData'>
  | Row<'TalentGemEData', 'TalentGemTalentEData'>;

const rows: ((id: Id) => CommonRow | undefined)[] = [
  accessors.getItemEData,
  accessors.getPlantEData,
  accessors.getPlantSkinEData,
  accessors.getAssetEData,
  accessors.getSkillTalentEData,
  accessors.getAdornEData,
  accessors.getGemEData,
];

/** The first row found for an id. If given a record, returns it unchanged. */
function getItemCommonEData(item: Id): CommonRow | undefined;
function getItemCommonEData<T extends object>(
  item: T | Id | null | undefined,
): T | CommonRow | undefined;
function getItemCommonEData(item: object | Id | null | undefined): object | undefined {
  if (typeof item === 'object') return item ?? undefined;
  const id = idOf(item);
  if (id === undefined) return undefined;
  for (const read of rows) {
    const row = read(id);
    if (row) return row;
  }
  return undefined;
}

/** Rules for all item ids, whichever table they are from. */
export const items = {
  getAssetName: (code: Id) => accessors.getAssetEData(code)?.name,
  getAssetDesc(code: Id): string | undefined {
    const row = accessors.getAssetEData(code);
    return row && texts.getI18nConfigString(row.desc);
  },
  getPlantGroup: (plant: Id) => accessors.getPlantEData(plant)?.group,

  getItemType(item?: ItemArgument | null): ItemType | undefined {
    const id = idOf(item);
    if (id === undefined) return undefined;
    const kind = kinds.find(([, read]) => read(id) !== undefined);
    return kind ? kind[0] : accessors.getItemEData(id)?.type;
  },

  getItemName(item?: ItemArgument | null): string | undefined {
    const id = idOf(item);
    if (id === undefined) return undefined;
    for (const read of names) {
      const key = read(id);
      const name = key && texts.getI18nConfigString(key);
      if (name) return name;
    }
    return undefined;
  },

  /** A price within a sentence: "60 diamonds" or "60钻石". */
  priceInWords(item: ItemArgument, amount: number): string {
    const name = items.getItemName(item) ?? '';
    const space = texts.LANGUAGE === 'ch' ? '' : ' ';
    return grouped(amount) + space + name.toLowerCase();
  },

  getItemCommonEData,

  /** What a box contains at a player level; without a level, all its bands. */
  getItemBoxEData,
};

function getItemBoxEData(box: Id): Box | undefined;
function getItemBoxEData(box: Id | Box[number], level: number): Box[number] | undefined;
function getItemBoxEData(box: Id | Box[number], level?: number): Box | Box[number] | undefined {
  if (typeof box === 'object') return box;
  const bands = reader.getEData('ItemEData', 'ItemBoxGroupByIDEData', box);
  if (level === undefined) return bands;
  // Above the highest band, the last one applies.
  return bands
    ?.filter(({ lev: [lowest] }) => lowest <= level)
    .reduce<Box[number] | undefined>(
      (found, band) => (found && found.lev[1] >= level ? found : band),
      undefined,
    );
}
