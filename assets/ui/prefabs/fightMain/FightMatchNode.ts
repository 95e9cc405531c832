/*
 * Lays out the screen shown while an opponent is sought: a search picture, a panel of tips and a
 * cancel button over a dimmed background. A tap on the panel calls randomTips, and the button
 * calls onCancelMatch.
 */
import { FightMatchNode } from '../../../../src/features/battle/fightMatch/FightMatchNode';
import { MatchGrass } from '../../../../src/features/battle/fightMatch/MatchGrass';
import { button, dim, i18n, label, node, panel, press, screen, sprite, title } from '../../kit';

/**
 * The layers depend on this order: clearing at the bottom, grass over it, glass on top.
 */
const search = node(
  { size: [320, 320], at: [0, 150] },
  {
    clearing: sprite('ui/atlas/fightMain/clearing', { size: [320, 320] }),
    grassNode: node({ at: [0, 10], scale: 1.4, with: MatchGrass }),
    glassNode: sprite('ui/atlas/fightMain/glass', { size: [170, 170], at: [62, -6] }),
  },
);

/** A tap shows the next tip. */
const tip = panel(
  { size: [600, 220], at: [0, -180], with: press('randomTips') },
  {
    tipLabel: title(32, { text: i18n('UI_UIID_FIGHTMAIN_TIPS'), at: [0, 64], width: 520 }),
    tipContentLabel: label(28, { at: [0, -18], size: [520, 104] }),
  },
);

/**
 * The dim and the rays stay outside scaleNode, so scaling the contents leaves the background at
 * full size. The rays share the search picture's centre at 150 only while scaleNode keeps its
 * default position and scale.
 */
export default screen(
  { with: FightMatchNode },
  {
    maskNode: dim(),
    bgNode: sprite('ui/frame/rays', { size: [900, 900], at: [0, 150], opacity: 110 }),
    scaleNode: node(
      { size: [720, 1100] },
      {
        matchLabel: title(34, {
          text: i18n('UI_UIID_FIGHTMAIN_TIPS2'),
          at: [0, 400],
          size: [640, 110],
        }),
        search,
        tip,
        cancelButton: button('red', {
          size: [260, 100],
          at: [0, -390],
          text: i18n('UI_UIID_FIGHTMAIN_CANCEL'),
          weighty: true,
          click: 'onCancelMatch',
        }),
      },
    ),
  },
);
