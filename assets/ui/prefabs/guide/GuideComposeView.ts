/*
 * Explains merging as a sum in a panel, with two plants, a plus, an equals sign and the result,
 * and three lines of text below.
 */
import { GuideComposeView } from '../../../../src/features/start/guide/GuideComposeView';
import { i18n, label, line, panel, plate, screen, sprite, title } from '../../kit';

/**
 * The computed key becomes the name of the sprite, so the cells hold Icon1, Icon2 and Icon3 and
 * code can tell the pictures apart.
 */
const plant = (icon: string) => plate('cell', { size: [140, 145] }, { [icon]: sprite('', {}) });
const sign = (text: string) => title(60, { text });

/**
 * The line places its children in the order of their keys, so reordering the keys would reorder
 * the sum.
 */
export default screen(
  { with: GuideComposeView },
  {
    win: panel(
      { size: [640, 420], at: [0, 48] },
      {
        titleLabel: title(42, { text: i18n('UI_GUIDE_COMPOSE_TITLE'), at: [0, 160], width: 500 }),
        sum: line(
          { gap: 14, height: 145, at: [0, 50] },
          {
            one: plant('Icon1'),
            plus: sign('+'),
            other: plant('Icon2'),
            equals: sign('='),
            both: plant('Icon3'),
          },
        ),
        tipLabel1: label(28, { text: i18n('UI_GUIDE_COMPOSE_TIP1'), at: [0, -62], width: 580 }),
        tipLabel2: label(28, { text: i18n('UI_GUIDE_COMPOSE_TIP2'), at: [0, -104], width: 580 }),
        tipLabel3: label(24, { text: i18n('UI_GUIDE_COMPOSE_TIP3'), at: [0, -148], width: 580 }),
      },
    ),
  },
);
