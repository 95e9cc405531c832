import { type Label, stopTweens, tween } from '../../../../engine';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { assetsMgr } from '../../../fight';
import { gameUtil } from '../../../util/gameUtil';
import { ModModel } from '../../common/unlocks/ModModel';

const MOST_DRAWS = 52;

/** The features that some of the tips are about. */
const ABOUT: { readonly [Tip in number]?: CliModIndex } = {
  4: CliModIndex.MAIN_SHOP,
  5: CliModIndex.FRIEND,
  8: CliModIndex.ARENA,
  9: CliModIndex.TEAM,
  15: CliModIndex.UNION,
  16: CliModIndex.EDU_FOSSIL,
  18: CliModIndex.DIAL,
  20: CliModIndex.DAILY_EXPLORE,
};

function isTimely(tip: number): boolean {
  const mod = ABOUT[tip];
  return mod === undefined || ModModel.isOpen(mod);
}

/**
 * Pops in one of the tips from 1 up to (excluding) `end`, leaving out those about features that
 * aren't open.
 */
export function showRandomTip(label: Label, end: number): void {
  let text: string | undefined;
  for (let draw = 0; draw < MOST_DRAWS && !text; draw++) {
    // The first source repeats its number throughout a frame, so further draws use another one.
    const tip = draw ? gameUtil.randomInt(1, end) : assetsMgr.randomRangeInt(1, end);
    if (isTimely(tip)) text = gameUtil.getI18nString(`ui_load_tip${tip}`);
  }
  label.text = text ?? '';
  const { node } = label;
  stopTweens(node);
  node.scale = 0;
  tween(node).to(0.3, { scale: 1 }, 'sineOut').start();
}
