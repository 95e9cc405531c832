import { asset, call, ref, ScrollView, use } from '../../../../engine';
import { PersonalInfoView } from '../../../../src/features/account/personalInfo/PersonalInfoView';
import { ListView2 } from '../../../../src/ui/ListView2';
import {
  button,
  column,
  grid,
  i18n,
  label,
  light,
  line,
  node,
  plate,
  press,
  row,
  scroll,
  sprite,
  title,
} from '../../kit';
import { theme } from '../../theme';

type Name = Parameters<typeof i18n>[0];

const WIDTH = 588;
const second = { color: theme.secondText };

const who = row(
  { size: [WIDTH, 210] },
  {
    headContent: node({ at: [-196, 14], scale: 1.5 }),
    lv: plate('pill', { size: [70, 40], at: [-196, -72] }, { lvLab: title(24, { width: 60 }) }),
    name: node(
      { size: [290, 66], at: [56, 46], with: press('setCopyText') },
      { playerNameLab: title(34, { align: 'left', at: [-146, 0], width: 290 }) },
    ),
    playerIdLab: label(22, { align: 'left', at: [-90, 4], width: 300, ...second }),
    refreshNameNode: node(
      { size: [66, 66], at: [246, 46], with: press('onResetNameBtn') },
      { icon: sprite('ui/atlas/profile/pencil', { size: [56, 56] }) },
    ),
    adornBtn: button('blue', {
      size: [210, 70],
      at: [16, -58],
      text: i18n('UI_HEADADORN_DESC6'),
      click: 'openAdorn',
    }),
  },
);

const figures: readonly [picture: string, name: Name][] = [
  ['ui/atlas/friend/fight', 'UI_INFO_WIN'],
  ['ui/atlas/profile/lost', 'UI_INFO_LOSS'],
  ['ui/atlas/profile/rate', 'UI_INFO_WIN_RATE'],
  ['ui/icons/item/4', 'UI_INFO_CUP'],
  ['ui/atlas/friend/team', 'UI_INFO_ROUND'],
  ['ui/atlas/main/plant', 'UI_INFO_FOUND_PLANT'],
];

const stats = node(
  { size: [WIDTH, 180] },
  Object.fromEntries(
    figures.flatMap(([picture, name], i) => {
      const [x, y] = [(i % 3) * 198 - 198, i < 3 ? 46 : -46];
      return [
        [`ground${i}`, plate('cell', { size: [188, 84], at: [x, y] })],
        [`icon${i}`, sprite(picture, { size: [48, 48], at: [x - 62, y + 2] })],
        [`num${i}`, label(28, { align: 'left', at: [x - 32, y + 14], width: 118 })],
        [
          `name${i}`,
          label(18, {
            text: i18n(name),
            align: 'left',
            at: [x - 32, y - 16],
            width: 118,
            ...second,
          }),
        ],
      ];
    }),
  ),
);

const union = row(
  { size: [WIDTH, 92], active: false },
  {
    unionLogo: sprite('', { size: [72, 72], at: [-240, 0] }),
    unionName: label(28, { align: 'left', at: [-190, 0], width: 440 }),
  },
);

const heading = (name: Name) =>
  node(
    { size: [WIDTH, 36] },
    { label: label(26, { text: i18n(name), align: 'left', at: [-290, 0], width: 560 }) },
  );

const ladder = use(ListView2, {
  scrollView: ref('scrollView/content/listView', ScrollView),
  _prefab: asset('prefab', 'ui/prefabs/personalInfo/ScroeItem'),
  renderHandler: call('renderHandler'),
  vertical: false,
});

const cards = { width: WIDTH, gap: 12 } as const;

const bottom = node(
  { size: [WIDTH, 96], at: [0, -446], active: false },
  {
    addFriendBtn: button('green', {
      size: [340, 90],
      text: i18n('UI_INFO_ADD_FIREND'),
      icon: 'ui/atlas/friend/team',
      click: 'addFriendBtn',
    }),
    friendBtns: line(
      { gap: 20, height: 90 },
      {
        talk: button('blue', {
          size: [300, 90],
          text: i18n('UI_INFO_TALK'),
          icon: 'ui/atlas/main/chat',
          click: 'PrivateChat',
        }),
        remove: button('red', {
          size: [240, 90],
          text: i18n('UI_DELECT_FRIEND'),
          click: 'deleteFriendBtn',
        }),
      },
    ),
  },
);

export default node(
  { size: [WIDTH, 990], with: PersonalInfoView },
  {
    scrollView: scroll(
      { size: [600, 980] },
      {
        content: column(
          { width: WIDTH, gap: 14 },
          {
            who,
            union,
            stats,
            resetWinNode: button(
              'blue',
              { size: [300, 66], click: 'onResetWinBtn' },
              {
                words: light(22, { text: i18n('UI_INFO_WIN_RATE'), at: [-56, 3], width: 150 }),
                refreshCostLab: title(24, { at: [92, 3], width: 60 }),
                icon: sprite('ui/icons/item/1', { size: [34, 34], at: [44, 3] }),
              },
            ),
            ladderTitle: heading('UI_SCORE_TITLE'),
            listView: scroll({ size: [WIDTH, 150], sideways: true, with: ladder }, { content: {} }),
            deckTitle: heading('UI_INFO_FIGHT_PLANT'),
            fightPlantNode: line({ gap: 12, height: 120 }),
            collect: node(
              { size: [WIDTH, 36] },
              { collectPlantTitle: label(26, { align: 'left', at: [-290, 0], width: 560 }) },
            ),
            collectPlantNode: grid(cards),
            end: node({ size: [WIDTH, 90] }),
          },
        ),
      },
    ),
    bottomBtnNode: bottom,
  },
);
