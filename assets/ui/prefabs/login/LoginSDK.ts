/*
 * Builds the login screen: the title garden with an account field, a start button and a waiting
 * sign. The waiting sign occupies the same lower area as the field and the button, and starts
 * inactive so that they can be used first.
 */
import { use } from '../../../../engine';
import { LoginSDKView } from '../../../../src/features/start/login/LoginSDKView';
import { AboveKeyboard } from '../../../../src/ui/AboveKeyboard';
import { button, i18n, node, screen, sprite, textField, title } from '../../kit';
import { titleGarden, titleLogo } from '../../titleGarden';

/**
 * At scale 1.3 the field of 308 by 56 fills its 400 by 72 parent almost exactly, so change size
 * and scale together. The pen and the note are children of `account` and rise with the field above
 * the keyboard. `startNode` has its own parent and stays where it is.
 */
export default screen(
  { with: LoginSDKView },
  {
    garden: titleGarden(),
    name: titleLogo(),
    account: node(
      {
        size: [400, 72],
        edges: { bottom: 202 },
        with: use(AboveKeyboard, { lift: 560 }),
      },
      {
        input: textField({
          size: [308, 56],
          scale: 1.3,
          placeholder: i18n('UI_INPUT_ACCOUNT'),
          maxLength: 32,
          rightMargin: 40,
        }),
        pen: sprite('ui/title/pen', { at: [168, 0] }),
        note: title(26, { at: [0, 70], width: 660, text: i18n('UI_LOGIN_ACCOUNT_NOTE') }),
      },
    ),
    play: node(
      { size: [400, 138], edges: { bottom: 38 } },
      {
        startNode: button(
          'green',
          { size: [400, 138], click: 'login' },
          { word: title(68, { at: [0, 4], width: 350, text: i18n('UI_START_GAME') }) },
        ),
      },
    ),
    waiting: node(
      { edges: { bottom: 150 }, active: false },
      {
        circle: sprite('ui/images/wait', { size: [92, 92] }),
        tip: title(30, { at: [0, -80], text: i18n('UI_ENTER_GAME'), width: 640 }),
      },
    ),
    version: title(20, { align: 'right', edges: { right: 24, bottom: 14 } }),
  },
);
