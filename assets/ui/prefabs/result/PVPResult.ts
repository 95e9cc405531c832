import { type NodeSpec, use } from '../../../../engine';
import { PVPResultSubItem } from '../../../../src/features/battle/result/PVPResultSubItem';
import { PVPResultView } from '../../../../src/features/battle/result/PVPResultView';
import { MapType } from '../../../../src/fight/enums';
import { Moments } from '../../../../src/ui/components/Moments';
import {
  button,
  dim,
  i18n,
  label,
  line,
  node,
  panel,
  picture,
  plate,
  row,
  screen,
  sprite,
  title,
} from '../../kit';
import { promoted } from '../../promoted';
import { board, confetti, lastButtons, playerPanel, strengthen } from '../../results';

const pair = (name: string) => [1, 2].map((n) => picture(`ui/atlas/result/${name}${n}`));
const frames = {
  resultFrames: pair('emblem'),
  upResultFrames: pair('title'),
  winOrLoseFrames: pair('panel'),
};

/** Where the reward of a row stands, from the left. */
const slot = (x: number, font: number) =>
  node(
    { at: [x, 0] },
    {
      icon: sprite('', { size: [font * 1.7, font * 1.7], at: [-48, 0] }),
      num: title(font, { align: 'left', at: [-48 + font, 0], width: 100 }),
    },
  );

const slots = (font: number) =>
  node(
    {},
    [-120, 50, 220].map((x) => slot(x, font)),
  );

const rewards = (icon: string, y: number, more: Record<string, NodeSpec> = {}) =>
  row(
    { size: [584, 92], at: [0, y], with: PVPResultSubItem },
    { icon: sprite(icon, { size: [56, 56], at: [-246, 0] }), slots: slots(28), ...more },
  );

const total = node(
  { size: [596, 116], at: [0, -152], with: PVPResultSubItem },
  {
    ground: board('ui/atlas/result/panel1', { size: [596, 116] }),
    icon: sprite('ui/atlas/main/gift', { size: [72, 72], at: [-240, 0] }),
    slots: slots(36),
  },
);

const rowsOfRewards = panel(
  { size: [640, 500], at: [0, -40] },
  {
    normal: rewards('ui/atlas/main/battle', 184),
    combo: rewards('ui/icons/item/14', 82, { streak: title(28, { at: [-218, -22], width: 70 }) }),
    ads: rewards('ui/atlas/main/video', -20),
    total,
  },
);

export default screen(
  { with: use(PVPResultView, frames) },
  {
    dim: dim({ opacity: 200 }),
    stage: screen(
      { with: Moments },
      {
        light: sprite('ui/atlas/result/light1', { size: [1100, 1100], at: [0, 60], opacity: 0 }),
        vsNode: title(48, { text: 'VS', at: [0, 96] }),
        loseFlagNode: node(
          { at: [0, -24] },
          { panel: playerPanel(MapType.MAP_TARGET, { scale: 0.76 }, false) },
        ),
        resultNode: rowsOfRewards,
        StrengThen: strengthen([0, 215]),
        winFlagNode: node({ at: [0, 262] }, { panel: playerPanel(MapType.MAP_SELF) }),
        layoutBG: plate(
          'row',
          { size: [600, 116], at: [0, -210] },
          {
            descLabel: label(30, { text: i18n('UI_FIGHT_AD_DESC'), align: 'left', at: [-272, 0] }),
            content: line({ gap: 18, height: 60, at: [-20, 0] }),
          },
        ),
        moreBtn: button('gold', {
          size: [200, 90],
          at: [186, -210],
          text: i18n('UI_FIGHT_AD_MORE'),
          icon: 'ui/atlas/main/video',
          weighty: true,
          click: 'onWatchFightVideo',
        }),
        btns: lastButtons(-400, 'onOKBtnHandler'),
        XYXLoop: promoted('stage/XYXLoop', { at: [0, -550] }),
        confetti: confetti(),
      },
    ),
  },
);
