/*
 * Plays the opening of a box: the box stands on its shadow, a light bursts in front of it, and the
 * gains appear with their names and buttons. The order of the nodes sets what covers what, so the
 * light lies in front of the box but behind the content. Separate components drive the whole, the
 * cards and the wishes.
 */
import { Clip, ClipPlayer, use } from '../../../../engine';
import { WISHES } from '../../../../src/dataEnum/ShopEnum';
import { BoxGainView } from '../../../../src/features/gains/box/BoxGainView';
import { GainCards } from '../../../../src/features/gains/box/GainCards';
import { WishGain } from '../../../../src/features/market/shop/WishGain';
import { burst, dusk, halo } from '../../celebration';
import { gainButtons } from '../../gainButtons';
import { i18n, line, node, price, progress, screen, sprite, title } from '../../kit';

/** The light bursts out of the box, then fades. */
const flash = new Clip({
  name: '1001',
  tracks: [
    {
      property: 'opacity',
      keys: [
        [0, 0, 'sineOut'],
        [0.35, 255],
      ],
    },
    {
      property: 'scaleX',
      keys: [
        [0, 0.2, 'sineOut'],
        [0.45, 1.5],
      ],
    },
    {
      property: 'scaleY',
      keys: [
        [0, 0.2, 'sineOut'],
        [0.45, 1.5],
      ],
    },
  ],
});
/**
 * Starts at the opacity of 255 at which the flash ends, so that playing it afterwards makes no
 * jump. It has no track for the scale, so the light keeps its 1.5, or 1080 across, while it fades.
 */
const fade = new Clip({
  name: '1002',
  tracks: [
    {
      property: 'opacity',
      keys: [
        [0, 255, 'sineOut'],
        [0.6, 0],
      ],
    },
  ],
});

/**
 * The light starts at opacity 0, as the flash does, and shares the box's centre. Among the gains,
 * the shade comes after the cards and before the finale, so raising its opacity darkens the cards
 * and leaves the finale bright. The buttons get their own path from the root, which has to follow
 * if content or btns is renamed. The wishes start inactive, and their label takes its number from
 * WISHES.
 */
export default screen(
  { with: BoxGainView },
  {
    dim: dusk({ with: [] }),
    rays: sprite('ui/frame/rays', { size: [900, 900], opacity: 90 }),
    boxRoot: node(
      { size: [260, 260], at: [0, -60] },
      {
        shadow: sprite('ui/frame/light', {
          size: [320, 80],
          at: [0, -112],
          color: '#000000',
          opacity: 140,
        }),
        box: sprite('', { size: [240, 240] }),
        lid: sprite('', { size: [240, 240], active: false }),
        hint: title(34, {
          text: i18n('UI_FIGHT_BOX_GET'),
          at: [0, -190],
          width: 600,
          active: false,
        }),
      },
    ),
    light: sprite('ui/frame/light', {
      size: [720, 720],
      at: [0, -60],
      color: '#fff6c8',
      opacity: 0,
      with: use(ClipPlayer, { _clips: [flash, fade] }),
    }),
    content: node(
      { at: [0, 60] },
      {
        gainDesc: title(60, { text: i18n('UI_GUIDE_GAIN_TITLE'), width: 640 }),
        gains: node(
          { with: GainCards },
          {
            // Behind all cards.
            rays: node({ active: false }, { halo: halo(1100, 130, 20) }),
            cards: node({}),
            shade: sprite('ui/frame/light', { size: [3000, 3000], color: '#1b0a33', opacity: 0 }),
            finale: node({ active: false }, { stars: burst(12, 325), best: node({}) }),
          },
        ),
        assetGains: line({ gap: 40, height: 64 }, { assetNode: price('', '', { font: 40 }) }),
        names: title(40, { width: 640 }),
        wish: line(
          { gap: 14, height: 52, active: false, with: WishGain },
          {
            icon: sprite('', { size: [52, 52] }),
            bar: progress({ size: [280, 32] }, { value: title(22, { width: 200 }) }),
            more: title(30, { text: `+${WISHES}`, color: '#c8f06a' }),
          },
        ),
        btns: gainButtons('content/btns'),
      },
    ),
  },
);
