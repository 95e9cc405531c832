import { accessors } from './data/accessors';
import { attributes } from './data/attributes';
import { icons } from './data/icons';
import { items } from './data/items';
import { openTip } from './data/openTip';
import { reader } from './data/reader';

/**
 * The game's data tables: `EDataUtil.getPlantEData(id)` returns a row, `EDataUtil.getPlantEData()`
 * the whole table. Also has the rules for items, their pictures and the texts of attributes.
 */
export const EDataUtil = Object.assign(reader, {
  ...accessors,
  ...items,
  ...attributes,
  ...icons,
  openTip,
});
