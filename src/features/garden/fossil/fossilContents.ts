import { langEnum } from '../../../dataEnum/LangEnum';
import { gameUtil } from '../../../util/gameUtil';

const contents = [
  langEnum.UI_FOSSIL_GIFT_DESC1,
  langEnum.UI_FOSSIL_GIFT_DESC2,
  langEnum.UI_FOSSIL_GIFT_DESC3,
  langEnum.UI_FOSSIL_GIFT_DESC4,
];

/** The contents of an evolution chest, by `FossilType`. */
export const fossilContents = (type: number): string =>
  gameUtil.getI18nString(contents[type - 1]) ?? '';
