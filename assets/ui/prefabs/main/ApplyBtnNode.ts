import { Layout, use } from '../../../../engine';
import { ApplyBtnListView } from '../../../../src/mod/apply/ApplyBtnListView';
import { badge, type Children, label, node, plate, press, screen, sprite } from '../../kit';

const fill = { left: 0, right: 0, top: 0, bottom: 0 };
const width = 300;

const entry = (icon: string, click: string, more?: Children) =>
  node(
    { size: [width - 24, 72], with: press(click) },
    {
      icon: sprite(icon, { size: [48, 48], at: [-104, 0] }),
      label: label(26, { align: 'left', width: 180, at: [-66, 0] }),
      ...more,
    },
  );

const entries = use(Layout, {
  _type: 'column',
  _resize: 'container',
  _spacingY: 2,
  _paddingTop: 14,
  _paddingBottom: 14,
});

export default screen(
  { with: ApplyBtnListView },
  {
    mask: node({ size: [720, 1280], edges: fill, with: press('close') }),
    win: plate(
      'row',
      { size: [width, 400], with: entries },
      {
        noticeBtn: entry('ui/atlas/main/notice', 'onNoticeBtn'),
        updateBtn: entry('ui/atlas/main/update', 'onUpdataNotice'),
        fightRankBtn: entry('ui/atlas/main/rank', 'onFightRankBtn'),
        teamRankBtn: entry('ui/atlas/main/teamRank', 'onTeamRankBtn'),
        fightRecordBtn: entry('ui/atlas/main/battle', 'onFightRecordBtn'),
        cdkNode: entry('ui/atlas/main/gift', 'openCDK'),
        mailBtn: entry('ui/atlas/main/mail', 'onE_mailBtn', {
          RedPoint: badge('', { at: [-82, 20], active: false }),
        }),
        settingBtn: entry('ui/atlas/main/setting', 'onSettingBtn'),
      },
    ),
  },
);
