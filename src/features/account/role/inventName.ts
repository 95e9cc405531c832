import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

/** The lists from which the two parts of a name are drawn: male, female. */
const NAMES = [
  ['RoleNameEDataBoyFstUniqueEData', 'RoleNameEDataBoyUniqueEData'],
  ['RoleNameEDataGirlFstUniqueEData', 'RoleNameEDataGirlUniqueEData'],
] as const;

const CHINESE_NAMES = [
  ['RoleNameEDataBoyFstChineseEData', 'RoleNameEDataBoyChineseEData'],
  ['RoleNameEDataGirlFstChineseEData', 'RoleNameEDataGirlChineseEData'],
] as const;

/** A name for who doesn't want to think of one. */
export const inventName = (sex: 0 | 1): string =>
  (gameUtil.LANGUAGE === 'ch' ? CHINESE_NAMES : NAMES)[sex]
    .map((table) => {
      const names = EDataUtil.getEData('RoleEData', table) ?? [];
      return names[gameUtil.randomInt(0, names.length)] ?? '';
    })
    .join('');
