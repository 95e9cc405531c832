import { type Label, stopTweens, tween } from '../../../../engine';
import { assetsMgr } from '../../../fight';
import { gameUtil } from '../../../util/gameUtil';

const MOST_DRAWS = 52;

/** One of the game's tips from 1 up to, but not with, `end` pops in. */
export function showRandomTip(label: Label, end: number): void {
  let text: string | undefined;
  for (let draw = 0; draw < MOST_DRAWS && !text; draw++) {
    // The first number is the same all through a frame: further ones come from elsewhere.
    const tip = draw ? gameUtil.randomInt(1, end) : assetsMgr.randomRangeInt(1, end);
    text = gameUtil.getI18nString(`ui_load_tip${tip}`);
  }
  label.text = text ?? '';
  const { node } = label;
  stopTweens(node);
  node.scale = 0;
  tween(node).to(0.3, { scale: 1 }, 'sineOut').start();
}
