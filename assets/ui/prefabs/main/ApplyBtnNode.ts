/*
 * Builds a drop-down menu of entries such as notices, ranks, mail and settings. Each entry names
 * the method that its press calls, and a layout stacks the entries inside one plate. A transparent
 * node over the whole screen closes the menu when pressed outside the plate.
 */
import { Layout, use } from '../../../../engine';
import { ApplyBtnListView } from '../../../../src/features/main/apply/ApplyBtnListView';
import {
  type Children,
  count,
  fill,
  i18n,
  label,
  node,
  plate,
  press,
  screen,
  sprite,
  type Text,
} from '../../kit';

const width = 300;

/**
 * Leaves 12 units free on either side of the 300 wide plate. Extra children are spread last, so
 * one named `icon` or `label` would replace the built-in one.
 */
const entry = (icon: string, text: Text, click: string, more?: Children) =>
  node(
    { size: [width - 24, 72], with: press(click) },
    {
      icon: sprite(icon, { size: [48, 48], at: [-104, 0] }),
      label: label(26, { text, align: 'left', width: 180, at: [-66, 0] }),
      ...more,
    },
  );

/**
 * Sizes the plate to its entries, so its height of 400 is only a starting value. Eight entries of
 * 72, seven gaps of 2 and the padding of 28 give 618.
 */
const entries = use(Layout, {
  _type: 'column',
  _resize: 'container',
  _spacingY: 2,
  _paddingTop: 14,
  _paddingBottom: 14,
});

/**
 * The mail count sits at the upper right corner of its icon and starts hidden. The mask comes
 * before the plate, so that the entries lie above it and get their own presses.
 */
export default screen(
  { with: ApplyBtnListView },
  {
    mask: node({ size: [720, 1280], edges: fill, with: press('close') }),
    win: plate(
      'row',
      { size: [width, 400], with: entries },
      {
        noticeBtn: entry('ui/atlas/main/notice', i18n('UI_NOTICE'), 'onNoticeBtn'),
        updateBtn: entry('ui/atlas/main/update', i18n('UI_UPDATE_DESC'), 'onUpdataNotice'),
        fightRankBtn: entry('ui/atlas/main/rank', i18n('UI_RANK_NAME'), 'onFightRankBtn'),
        teamRankBtn: entry('ui/atlas/main/teamRank', i18n('UI_TEAM_RANK'), 'onTeamRankBtn'),
        fightRecordBtn: entry('ui/atlas/main/battle', i18n('UI_FIGHT_RECORD'), 'onFightRecordBtn'),
        cdkNode: entry('ui/atlas/main/gift', i18n('UI_SETTING_CDKEY'), 'openCDK'),
        mailBtn: entry('ui/atlas/main/mail', i18n('UI_E_MAIL'), 'onE_mailBtn', {
          RedPoint: count('', { at: [-82, 20], active: false }),
        }),
        settingBtn: entry('ui/atlas/main/setting', i18n('UI_SETTING'), 'onSettingBtn'),
      },
    ),
  },
);
