import type { Data } from '../../src/dataEnum/tables';

export const TaskEData: Data<'TaskEData'> = {
  TaskStaticEData: { main_guide: 200, box_open_score: 100 },
};

export const AdventureTaskEData: Data<'AdventureTaskEData'> = {};
