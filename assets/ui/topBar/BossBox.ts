import { BossBox as Component } from '../../../src/features/events/bossBox/BossBox';
import { i18n, plate, progress, sprite, title } from '../kit';

/** The season's medals. */
export const BossBox = plate(
  'box',
  { size: [190, 104], edges: { top: 0 }, with: Component },
  {
    medal: sprite('ui/atlas/season/medal', { size: [62, 65], at: [0, 14] }),
    levelDesc: title(26, { at: [0, 16], width: 50 }),
    bar: progress({ size: [170, 28], at: [0, -32] }),
    progress: title(20, { at: [0, -32], width: 150 }),
    desc: title(20, { text: i18n('UI_BOSS_BOX_TITLE'), at: [0, 52], width: 186 }),
  },
);
