import { below, call, type NodeSpec, use } from '../../../../engine';
import { AdTypeEnum } from '../../../../src/dataEnum/AdEDataEnum';
import { PVEResultView } from '../../../../src/features/battle/result/PVEResultView';
import { AdSwitchNode } from '../../../../src/features/common/components/AdSwitchNode';
import { MapType } from '../../../../src/fight/enums';
import { button, dim, i18n, line, node, picture, plate, screen, sprite, title } from '../../kit';
import { board, confetti, lastButtons, playerPanel } from '../../results';

/** What more can be had: by a video, or for a price. */
const way = (means: Record<string, NodeSpec>, active: boolean) =>
  node(
    { active },
    {
      desc: title(26, { text: i18n('UI_EXT_REWARD'), at: [0, 20], width: 250 }),
      line: line(
        { gap: 10, height: 40, at: [0, -20] },
        { ...means, adNum: title(28), card: sprite('ui/icons/item/3', { size: [38, 38] }) },
      ),
    },
  );

const ways = use(AdSwitchNode, {
  adType: AdTypeEnum.TEAMRESULT,
  nodes: [below('ad'), below('asset')],
});

const clickAd = call('clickHandler', { on: 'more/adBtn', component: 'AdSwitchNode' });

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
            partner: playerPanel(MapType.MAP_TARGET, { at: [0, 262] }, false),
            own: playerPanel(MapType.MAP_SELF, { at: [0, 8] }, false),
            emblem: sprite('ui/atlas/result/emblem3', { size: [170, 165], at: [0, 520] }),
            ribbon: board('ui/atlas/result/title3', { size: [440, 112], at: [0, 424] }),
            rounds: line(
              { gap: 10, height: 50, at: [0, 430] },
              {
                caption: title(38, { text: i18n('UI_ROUND_STR') }),
                count: line(
                  { gap: 0, height: 50 },
                  { bracket: title(38, { text: '(' }), roundCountLabel: title(38) },
                ),
              },
            ),
            reward: plate(
              'row',
              { size: [300, 116], at: [0, -190] },
              {
                content: line(
                  { gap: 14, height: 80 },
                  { icon: sprite('ui/icons/item/3', { size: [80, 80] }), plantLabel: title(52) },
                ),
              },
            ),
          },
        ),
        more: line(
          { gap: 28, height: 100, at: [0, -312] },
          {
            adBtn: button(
              'gold',
              { size: [300, 104], weighty: true, click: clickAd, with: ways },
              {
                ad: way({ icon: sprite('ui/atlas/main/video', { size: [38, 38] }) }, true),
                asset: way(
                  { assetSprite: sprite('', { size: [34, 34] }), assetLabel: title(26) },
                  false,
                ),
              },
            ),
            addFriendBtn: button('blue', {
              size: [260, 104],
              text: i18n('UI_STRENGTHEN_ADD'),
              click: 'addFriend',
            }),
          },
        ),
        btns: lastButtons(-436, 'onCloseSelf'),
        confetti: confetti(),
      },
    ),
  },
);
