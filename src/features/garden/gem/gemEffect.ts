import type { Row } from '../../../dataEnum/tables';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

/** What a level of a gem does, in words. Of several attributes, the last one is told. */
export function gemEffect(row: Row<'TalentGemEData', 'TalentGemTalentEData'> | undefined): string {
  const told = EDataUtil.attrObj2StrArr(EDataUtil.attrsArr2Obj(row?.attr ?? [])).at(-1);
  const [pattern, value] = told ?? [];
  return pattern === undefined ? '' : gameUtil.stringFormat(pattern, value ?? '');
}
