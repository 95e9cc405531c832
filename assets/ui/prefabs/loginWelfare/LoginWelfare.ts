/*
 * Builds the login rewards window: a title, a description, a grid of days and two buttons, one to
 * take the reward and one to double it by video. The shade lies outside `rootNode`, so moving or
 * scaling the window leaves it alone.
 */
import { Sprite, use } from '../../../../engine';
import { LoginWelfareWin } from '../../../../src/features/events/loginWelfare/LoginWelfareWin';
import {
  button,
  grid,
  i18n,
  label,
  line,
  node,
  screen,
  shade,
  signButton,
  titleBar,
} from '../../kit';

/**
 * Has no picture yet; the custom size keeps the window at 700 by 1060 whatever picture is set.
 */
const ground = use(Sprite, { _sizeMode: 'custom', _type: 'sliced' });
const size = [270, 96] as const;

/**
 * The grid's 640 holds exactly four LoginItem tiles: 4 x 154 plus three gaps of 8. A wider tile or
 * gap would drop a column.
 */
export default screen(
  { with: LoginWelfareWin },
  {
    dim: shade(),
    rootNode: node(
      { size: [700, 1060] },
      {
        bg: node({ size: [700, 1060], with: ground }),
        titleBar: titleBar({ text: i18n('UI_LOGIN_WELFARE'), at: [0, 526] }),
        desc: label(24, { text: i18n('UI_LOGIN_WELFARE_DESC1'), at: [0, 450], width: 600 }),
        content: grid({ width: 640, gap: 8, at: [0, 40] }),
        buttons: line(
          { gap: 30, height: 96, at: [0, -448] },
          {
            takeNode: button('green', { size, text: i18n('UI_GET_BTN'), click: 'getReward' }),
            doubleGetNode: button('blue', {
              size,
              text: '',
              icon: 'ui/atlas/main/video',
              weighty: true,
              click: 'doubleGetReward',
            }),
          },
        ),
        closeNode: signButton('close', { at: [314, 512], click: 'close' }),
      },
    ),
  },
);
