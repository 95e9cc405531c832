/*
 * Lays out the result of a co-op battle: both players' panels, the round count, the reward, an
 * offer for more and the closing buttons. The offer is one button with two faces, a video and a
 * price, and AdSwitchNode on that button is given both. The shade is a sibling of the stage, so
 * moving or scaling the stage leaves it in place.
 */
import { below, call, type NodeSpec, use } from '../../../../engine';
import { AdTypeEnum } from '../../../../src/dataEnum/AdEDataEnum';
import { PVEResultView } from '../../../../src/features/battle/result/PVEResultView';
import { AdSwitchNode } from '../../../../src/features/common/components/AdSwitchNode';
import { MapType } from '../../../../src/fight/enums';
import {
  button,
  dim,
  i18n,
  light,
  line,
  node,
  picture,
  plate,
  screen,
  sprite,
  title,
} from '../../kit';
import { playerPanel } from '../../playerPanel';
import { board, confetti, lastButtons, offer, offerSize, quietButton } from '../../results';

/**
 * Both offers use this one spec, so a change here shows in both.
 */
const cards = line(
  { gap: 10, height: 60 },
  { card: sprite('ui/icons/item/3', { size: [50, 50] }), adNum: title(30) },
);

/** A way to get more, for a video or a price. */
const way = (icon: string, means: Record<string, NodeSpec>, active: boolean) =>
  node({ active }, offer(icon, i18n('UI_EXT_REWARD'), means, cards));

const byVideo = {
  note: light(22, { text: i18n('UI_FIGHT_AD_DESC'), align: 'left', width: 190 }),
};
/**
 * The key, like note above, becomes the name of a node within the offer.
 */
const forPrice = {
  price: line(
    { anchor: [0, 0.5], gap: 6, height: 34 },
    { assetSprite: sprite('', { size: [34, 34] }), assetLabel: title(24) },
  ),
};

/**
 * The names must match the two children of adBtn, and the order of the list matches theirs. The
 * video face starts on and the price face off.
 */
const ways = use(AdSwitchNode, {
  adType: AdTypeEnum.TEAMRESULT,
  nodes: [below('ad'), below('asset')],
});

/**
 * The click goes through AdSwitchNode on adBtn, so it depends on that node's key and on the class
 * name.
 */
const clickAd = call('clickHandler', { on: 'adBtn', component: 'AdSwitchNode' });

/**
 * The round count lies at 446 over the ribbon at 440, so the two have to move together.
 */
export default screen(
  { with: use(PVEResultView, { panelFrame: picture('ui/atlas/result/panel1') }) },
  {
    dim: dim({ opacity: 200 }),
    stage: screen(
      {},
      {
        light: sprite('ui/atlas/result/light1', { size: [1100, 1100], at: [0, 120] }),
        block: node(
          {},
          {
            partner: playerPanel(MapType.MAP_TARGET, { at: [0, 278] }, false),
            own: playerPanel(MapType.MAP_SELF, { at: [0, 4] }, false),
            addFriendBtn: quietButton(24, i18n('UI_STRENGTHEN_ADD'), {
              size: [168, 66],
              at: [232, 350],
              click: 'addFriend',
            }),
            emblem: sprite('ui/atlas/result/emblem3', { size: [170, 165], at: [0, 540] }),
            ribbon: board('ui/atlas/result/title3', { size: [600, 112], at: [0, 440] }),
            roundCountLabel: title(38, { at: [0, 446], width: 440 }),
            reward: plate(
              'row',
              { size: [300, 100], at: [0, -192] },
              {
                content: line(
                  { gap: 14, height: 80 },
                  { icon: sprite('ui/icons/item/3', { size: [80, 80] }), plantLabel: title(52) },
                ),
              },
            ),
          },
        ),
        adBtn: button(
          'blue',
          { size: offerSize, at: [0, -314], weighty: true, click: clickAd, with: ways },
          {
            ad: way('ui/atlas/main/video', byVideo, true),
            asset: way('ui/atlas/main/gift', forPrice, false),
          },
        ),
        btns: lastButtons(-440, 'onCloseSelf'),
        confetti: confetti(),
      },
    ),
  },
);
