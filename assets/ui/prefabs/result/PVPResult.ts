/*
 * Builds the result screen of a versus battle. The outer screen carries PVPResultView with three
 * pairs of pictures, and the inner stage carries VersusMoves along with the panels, rewards and
 * buttons. The dimmer is a sibling of the stage, so moving or scaling the stage leaves it in
 * place. The reward rows share one shape (ground, icon, slots), which lets a single component,
 * PVPResultSubItem, serve them all.
 */
import { type NodeSpec, use } from '../../../../engine';
import { PVPResultSubItem } from '../../../../src/features/battle/result/PVPResultSubItem';
import { PVPResultView } from '../../../../src/features/battle/result/PVPResultView';
import { VersusMoves } from '../../../../src/features/battle/result/VersusMoves';
import { VideoOffer } from '../../../../src/features/battle/result/VideoOffer';
import { MapType } from '../../../../src/fight/enums';
import {
  button,
  dim,
  i18n,
  light,
  line,
  node,
  panel,
  picture,
  row,
  screen,
  sprite,
  stretched,
  title,
} from '../../kit';
import { opponentPanel, playerPanel } from '../../playerPanel';
import { promoted } from '../../promoted';
import { confetti, lastButtons, offer, offerSize, strengthen } from '../../results';

/**
 * Index 0 holds the picture ending in 1 and index 1 the one ending in 2, so pair('emblem') gives
 * emblem1, emblem2. The three arrays in frames share this order.
 */
const pair = (name: string) => [1, 2].map((n) => picture(`ui/atlas/result/${name}${n}`));
const frames = {
  resultFrames: pair('emblem'),
  upResultFrames: pair('title'),
  winOrLoseFrames: pair('panel'),
};

/** A reward's position in its row, from the left. */
const slot = (x: number, font: number) =>
  node(
    { at: [x, 0] },
    {
      icon: sprite('', { size: [font * 1.6, font * 1.6], at: [-48, 0] }),
      num: title(font, { align: 'left', at: [-48 + font, 0], width: 148 - font }),
    },
  );

/**
 * Slot centres are 160 apart. Within a slot the number starts at -48 + font and is 148 - font
 * wide, so its box ends at +100 for either font: -18 + 118 at 30, -10 + 110 at 38.
 */
const slots = (font: number) =>
  node(
    {},
    [-90, 70, 230].map((x) => slot(x, font)),
  );

const size = [588, 92] as const;
/**
 * The caller passes the ground built with the same size, so it covers the row exactly. The extra
 * nodes are spread last, so an extra named icon or slots would replace the standard one.
 */
const rewards = (icon: string, ground: NodeSpec, more: Record<string, NodeSpec> = {}) =>
  node(
    { size, with: PVPResultSubItem },
    {
      ground,
      icon: sprite(icon, { size: [60, 60], at: [-238, 0] }),
      slots: slots(30),
      ...more,
    },
  );

/**
 * Larger than the other rows, with its own ground and a font of 38, but it keeps their child names
 * because PVPResultSubItem sits on it too.
 */
const total = node(
  { size: [612, 120], with: PVPResultSubItem },
  {
    ground: stretched('ui/atlas/result/sum', { size: [612, 120] }),
    icon: sprite('ui/atlas/main/gift', { size: [84, 84], at: [-238, 2] }),
    slots: slots(38),
  },
);

/** The view positions the rows. */
const rowsOfRewards = panel(
  { size: [648, 500] },
  {
    normal: rewards('ui/atlas/main/battle', row({ size })),
    combo: rewards('ui/icons/item/14', row({ size }), {
      streak: title(28, { align: 'left', at: [-204, -6], width: 56 }),
    }),
    ads: rewards('ui/atlas/main/video', stretched('ui/atlas/result/byVideo', { size })),
    total,
  },
);

const video = offer(
  'ui/atlas/main/video',
  i18n('UI_FIGHT_AD_MORE'),
  { descLabel: light(22, { text: i18n('UI_FIGHT_AD_DESC'), align: 'left', width: 190 }) },
  line({ gap: 10, height: 60 }),
);

/**
 * The light starts at opacity 0 and stays unseen until something raises it. Click handlers are
 * given as strings, so renaming such a method means changing the string here as well.
 */
export default screen(
  { with: use(PVPResultView, frames) },
  {
    dim: dim({ opacity: 200 }),
    stage: screen(
      { with: VersusMoves },
      {
        light: sprite('ui/atlas/result/light1', { size: [1100, 1100], at: [0, 60], opacity: 0 }),
        vsNode: title(46, { text: 'VS', at: [0, 176] }),
        loseFlagNode: node({ at: [0, 92] }, { panel: opponentPanel() }),
        resultNode: rowsOfRewards,
        StrengThen: strengthen([0, 206]),
        winFlagNode: node({ at: [0, 350] }, { panel: playerPanel(MapType.MAP_SELF) }),
        note: light(28, { at: [0, -10], width: 640 }),
        moreBtn: button(
          'blue',
          {
            size: offerSize,
            at: [0, -116],
            weighty: true,
            click: 'onWatchFightVideo',
            with: VideoOffer,
          },
          video,
        ),
        btns: lastButtons(-450, 'onOKBtnHandler'),
        XYXLoop: promoted('stage/XYXLoop', { at: [0, -550] }),
        confetti: confetti(),
      },
    ),
  },
);
