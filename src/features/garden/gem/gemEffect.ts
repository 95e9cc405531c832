import type { Row } from '../../../dataEnum/tables';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

/** The effect of a gem's level as text. With several attributes, the last one counts. */
export function gemEffect(row: Row<'TalentGemEData', 'TalentGemTalentEData'> | undefined): string {
  const told = EDataUtil.attrObj2StrArr(EDataUtil.attrsArr2Obj(row?.attr ?? [])).at(-1);
  const [pattern, value] = told ?? [];
  return pattern === undefined ? '' : gameUtil.stringFormat(pattern, value ?? '');
}
