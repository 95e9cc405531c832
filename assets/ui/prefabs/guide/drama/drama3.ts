/*
 * Shows the story scene in which the player enters a name on a sign, rolls a random one or
 * confirms. The screen carries both the name logic and the clip player, while the sign alone is
 * fitted to move clear of the keyboard. The clip tilts the figure behind the sign and reaches it
 * by its child name, `sunny`.
 */
import { Clip, ClipPlayer, use } from '../../../../../engine';
import { GuideNameInputNode } from '../../../../../src/features/start/guide/GuideNameInputNode';
import { AboveKeyboard } from '../../../../../src/ui/AboveKeyboard';
import { button, i18n, screen, sprite, textField, title } from '../../../kit';

/**
 * Tilts to 4 degrees and back to 0, the angle the layout starts with, so the figure ends upright.
 */
const nod = new Clip({
  name: 'nod',
  tracks: [
    {
      path: 'sunny',
      property: 'angle',
      keys: [
        [0, 0, 'sineOut'],
        [0.2, 4, 'sineOut'],
        [0.5, 0],
      ],
    },
  ],
});

/**
 * The field, pen and dice are children of the sign, so they travel with it when the keyboard
 * opens. At scale 1.7 the field is 425 wide and ends at x 142.5, just short of the dice button,
 * which begins at 160. The right margin keeps typed text off the pen. The click names must match
 * the handlers.
 */
export default screen(
  { with: [GuideNameInputNode, use(ClipPlayer, { _clips: [nod] })] },
  {
    words: title(46, { text: i18n('UI_DRAMA_NAME'), width: 640, edges: { top: 230 } }),
    daisy: sprite('ui/title/daisy', { size: [160, 160], at: [-216, 0], edges: { bottom: 566 } }),
    tulip: sprite('ui/title/tulip', { size: [160, 160], at: [216, 0], edges: { bottom: 566 } }),
    sunny: sprite('fight/model/sunny', { size: [331, 428], edges: { bottom: 455 } }),
    sign: sprite(
      'ui/guide/sign',
      {
        size: [620, 370],
        edges: { bottom: 220 },
        with: use(AboveKeyboard, { lift: 360 }),
      },
      {
        editBox: textField({
          size: [250, 62],
          scale: 1.7,
          at: [-70, 80],
          placeholder: i18n('UI_CREATE_ROLE_TITLE'),
          maxLength: 16,
          rightMargin: 32,
        }),
        pen: sprite('ui/title/pen', { at: [110, 80] }),
        roll: button(
          'blue',
          { size: [112, 112], at: [216, 80], click: 'randomName' },
          { die: sprite('ui/atlas/login/dice', { size: [76, 76] }) },
        ),
      },
    ),
    confim: button(
      'green',
      { size: [260, 136], edges: { bottom: 64 }, click: 'confirm' },
      { tick: sprite('ui/guide/tick', { size: [90, 80] }) },
    ),
  },
);
