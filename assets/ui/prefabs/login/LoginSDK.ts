import { GameLogo } from '../../../../src/features/start/launcher/GameLogo';
import { LoginSDKView } from '../../../../src/features/start/login/LoginSDKView';
import { button, i18n, node, panel, screen, textField, title } from '../../kit';
import { scenery, standing } from '../../scenery';

export default screen(
  { with: LoginSDKView },
  {
    garden: scenery({
      cactus: standing('fight/model/1002', [-190, -560], 150),
      sunflower: standing('fight/model/1006', [0, -575], 210),
      tulip: standing('fight/model/1005', [185, -560], 150),
    }),
    logo: node({ edges: { top: 190 }, with: GameLogo }),
    box: panel(
      { size: [560, 330], at: [0, -130] },
      {
        input: textField({
          size: [460, 76],
          at: [0, 70],
          placeholder: i18n('UI_INPUT_ACCOUNT'),
          maxLength: 32,
        }),
        startNode: button('green', {
          size: [300, 118],
          at: [0, -66],
          text: i18n('UI_START_GAME'),
          click: 'login',
        }),
      },
    ),
    version: title(20, { align: 'right', edges: { right: 24, bottom: 20 } }),
  },
);
