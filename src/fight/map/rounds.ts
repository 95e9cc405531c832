import { langEnum } from '../../dataEnum/LangEnum';
import { EDataUtil } from '../../util/EDataUtil';
import { gameUtil } from '../../util/gameUtil';

/** Announces a round and the level of its boss, if it has one. */
export function waveText(round: number, boss: number): string {
  const level = EDataUtil.getPlantMonsterEData(boss)?.lev;
  const text =
    level === undefined
      ? gameUtil.getI18nString(langEnum.UI_RISK_ROUND, round)
      : gameUtil.getI18nString(langEnum.UI_FIGHT_ROUND, round, String(level));
  return text ?? '';
}
