/*
 * Builds one card of the limit check grid, and hands LimitCheckItemCP the frames and colours by
 * quality.
 */
import { asset, use } from '../../../../engine';
import { LimitCheckItemCP } from '../../../../src/features/market/shop/LimitCheckItemCP';
import { light, line, node, plate, sprite, title } from '../../kit';
import { theme } from '../../theme';

const qualities = [2, 3, 4] as const;
/**
 * Both arrays follow qualities, so index 0 stands for quality 2 and index 2 for quality 4. Look up
 * with quality - 2; other qualities have no entry.
 */
const looks = {
  frames: qualities.map((quality) => asset('frame', `ui/frame/card${quality}`)),
  colors: qualities.map((quality) => theme.qualities[quality].face),
};

/**
 * The question mark covers the icon's place and both start active, so the component has to hide
 * the one not wanted.
 */
export default node(
  { size: [176, 224], with: use(LimitCheckItemCP, looks) },
  {
    bg: plate('card2', { size: [176, 224] }),
    itemBG: plate('cell', { size: [104, 109], at: [0, 42] }),
    icon: sprite('', { size: [100, 100], at: [0, 44] }),
    que: title(64, { text: '?', at: [0, 44] }),
    num: title(24, { align: 'right', at: [64, 2], width: 110 }),
    name: plate('pill', { size: [160, 36], at: [0, -36] }, { desc: light(20, { width: 144 }) }),
    asset: line(
      { gap: 6, height: 40, at: [0, -76] },
      { assetIcon: sprite('', { size: [36, 36] }), assetNum: title(26, { width: 140 }) },
    ),
  },
);
