/*
 * Demonstrates merging with a plant at the left, its twin at the right and the merged plant in the
 * twin's place. Neither twin nor merged starts hidden, so code has to show them in turn. The hand
 * is a child of the dragged node, so moving that node carries plant and hand together.
 */
import { GuideComposeTipView } from '../../../../src/features/start/guide/GuideComposeTipView';
import { i18n, label, node, panel, screen, sprite, title } from '../../kit';

/**
 * The merged plant passes 140 instead of the usual 120, so that the result looks bigger than the
 * twin it replaces.
 */
const plant = (id: number, x: number, size = 120) =>
  sprite(`fight/model/${id}`, { size: [size, size], at: [x, 16] });

/** Over the other garden, so that the player's own stays visible. */
export default screen(
  { with: GuideComposeTipView },
  {
    win: panel(
      { size: [496, 306], at: [0, 341] },
      {
        tipLabel2: title(34, { text: i18n('UI_GUIDE_COMPOSE_TIP_TIP2'), at: [0, 106], width: 420 }),
        twin: plant(1001, 100),
        merged: plant(1003, 100, 140),
        dragged: node(
          { at: [-100, 16] },
          {
            plant: sprite('fight/model/1001', { size: [120, 120] }),
            hand: sprite('ui/guide/hand', {
              size: [118, 135],
              anchor: [0.36, 0.814],
              at: [14, -16],
            }),
          },
        ),
        tipLabel1: label(26, {
          text: i18n('UI_GUIDE_COMPOSE_TIP_TIP1'),
          at: [0, -104],
          width: 440,
        }),
      },
    ),
  },
);
