/*
 * Names three guild building jobs in Chinese and English, each with a line whose %s takes the
 * experience gained.
 */
import type { Texts } from '../Text';

export const unionTexts: Texts = {
  union_build_name1: ['浇浇水', 'Water the beds'],
  union_build_name2: ['修篱笆', 'Mend the fence'],
  union_build_name3: ['盖新房', 'Raise the roof'],
  union_build_desc1: ['公会经验+%s', 'Guild experience +%s'],
  union_build_desc2: ['公会经验+%s', 'Guild experience +%s'],
  union_build_desc3: ['公会经验+%s', 'Guild experience +%s'],
};
