import { langEnum } from '../../../dataEnum/LangEnum';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import type { MainTask } from './TaskModel';

/** The text of a main task's goal. */
export function descriptionOf({ task_id }: MainTask): string {
  const row = EDataUtil.getTaskMainEData(task_id);
  return gameUtil.taskFormat(gameUtil.getI18nConfigString(row?.desc ?? '') ?? '', row?.con);
}

/** The task's progress, capped at its goal. */
export function progressOf({ process, require }: MainTask): string {
  const reached = Math.min(Math.max(process, 0), require);
  return gameUtil.getI18nString(langEnum.UI_MAIN_TASK_FMT, reached, require);
}
