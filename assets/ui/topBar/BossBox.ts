/*
 * Hands `filling` a component, a picture with its level text, a title and a count that starts
 * inactive.
 */
import { BossBox as Component } from '../../../src/features/events/bossBox/BossBox';
import { filling } from '../board';
import { count, i18n, title } from '../kit';

const level = { levelDesc: title(22, { at: [0, -5], width: 44 }) };

/** The season's medals. */
export const BossBox = filling(
  Component,
  ['medal', 'ui/atlas/season/medal', level],
  i18n('UI_BOSS_BOX_TITLE'),
  { redPoint: count('1', { at: [0, 26], edges: { left: 41 }, active: false }) },
);
