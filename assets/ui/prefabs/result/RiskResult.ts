/*
 * Builds the result screen of a risk battle, with the nodes for victory and defeat in one tree.
 * The two emblems share one position, as do the two titles, and all of them start active, so
 * RiskResultView has to show one set and hide the other. A win has its award row and a confirm
 * button; a loss has the advice column and two buttons. Both confirming a win and quitting after a
 * loss call exitGame.
 */
import { Sprite, use } from '../../../../engine';
import { RiskResultView } from '../../../../src/features/battle/result/RiskResultView';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { RiskResultJumpItem } from '../../../../src/features/events/risk/RiskResultJumpItem';
import { MapType } from '../../../../src/fight/enums';
import {
  button,
  column,
  dim,
  i18n,
  label,
  line,
  node,
  panel,
  picture,
  row,
  screen,
  sprite,
  title,
} from '../../kit';
import { playerPanel } from '../../playerPanel';
import { board, confetti } from '../../results';
import { scenery } from '../../scenery';

const pictureOf = (name: string) => picture(`ui/atlas/result/${name}`);
/**
 * Order matters and differs between the arrays: kuangSprite runs panel1, panel2, while
 * resultBgSprite runs title2, title1. Sorting the second one would swap the two title grounds.
 */
const frames = {
  kuangSprite: [pictureOf('panel1'), pictureOf('panel2')],
  resultBgSprite: [pictureOf('title2'), pictureOf('title1')],
};

/**
 * One spec used for three rows of the advice column, so a change here affects them all. The column
 * is 640 wide with padding 30, leaving 580, and the 572 of a row fits inside. That column is
 * anchored at its top edge, so added rows extend it downwards while its top stays at y 50.
 */
const way = row(
  { size: [572, 92], with: RiskResultJumpItem },
  {
    icon: sprite('', { size: [64, 64], at: [-236, 0] }),
    nameLab: label(28, { align: 'left', size: [396, 72], at: [-186, 0] }),
    // The whole row takes the tap.
    arrow: sprite('ui/frame/arrowRight', { size: [44, 44], at: [240, 0] }),
  },
);

/** What may help after a defeat. */
const advice = column(
  {
    width: 640,
    anchor: [0.5, 1],
    at: [0, 50],
    padding: 30,
    with: use(Sprite, {
      _frame: picture('ui/frame/panel'),
      _sizeMode: 'custom',
      _type: 'sliced',
    }),
  },
  {
    words: label(30, { text: i18n('UI_RISK_PROMOTE_POWER'), width: 580 }),
    ways: column({ gap: 12, width: 580 }, [way, way, way]),
  },
);

/**
 * The garden is the one node here that starts inactive; it comes before the dimmer, so the scenery
 * is darkened when shown. Confetti is the last child of the stage and is drawn over the panels and
 * buttons.
 */
export default screen(
  { with: use(RiskResultView, frames) },
  {
    // There is no map between two battles.
    garden: screen({ active: false }, { scenery: scenery() }),
    dim: dim({ opacity: 200 }),
    stage: screen(
      {},
      {
        winBg: sprite('ui/atlas/result/light1', { size: [1100, 1100], at: [0, 480] }),
        block: node(
          {},
          {
            winIcon: sprite('ui/atlas/result/emblem1', { size: [220, 214], at: [0, 508] }),
            loseIcon: sprite('ui/atlas/result/emblem2', { size: [220, 214], at: [0, 508] }),
            resultBg: board('', { size: [440, 118], at: [0, 374] }),
            winTitle: title(48, { text: i18n('UI_RESULT_WIN'), at: [0, 380], width: 280 }),
            lossTitle: title(48, { text: i18n('UI_RESULT_LOSS'), at: [0, 380], width: 280 }),
            panel: playerPanel(MapType.MAP_SELF, { at: [0, 196] }, false),
            winNode: panel(
              { size: [640, 230], at: [0, -110] },
              {
                awardNode: line({
                  gap: 16,
                  height: 110,
                  at: [0, 0],
                  scale: 1.45,
                  with: use(RewardRow, { cellScale: 0.72, numScale: 1.3 }),
                }),
              },
            ),
          },
        ),
        strengThen: advice,
        winBtn: button('green', {
          size: [280, 106],
          at: [0, -340],
          text: i18n('UI_CONFIRM'),
          click: 'exitGame',
        }),
        lossBtns: line(
          { gap: 28, height: 106, at: [0, -500] },
          {
            lossBtn2: button('red', {
              size: [240, 100],
              text: i18n('UI_RISK_QUIT'),
              click: 'exitGame',
            }),
            lossBtn1: button('green', {
              size: [300, 106],
              text: i18n('UI_RISK_PLAY_AGAIN'),
              weighty: true,
              click: 'playAgain',
            }),
          },
        ),
        confetti: confetti(),
      },
    ),
  },
);
