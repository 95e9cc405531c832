import type { Data, Row } from '../../src/dataEnum/tables';
import { MainMenuID } from '../../src/mod/main/MainEnum';
import { PlantPanel } from '../../src/mod/plant/PlantEnum';
import { UIID } from '../../src/ui/UIID';

type Way = Row<'JumpEData', 'JumpEData'>;

/** Words and picture of what a jump leads to, in the order of their text keys. */
const places = ['shop', 'plants', 'chests', 'events', 'road', 'gifts', 'tasks'] as const;
type Place = (typeof places)[number];

const jump = (place: Place, way: Pick<Way, 'event' | 'args'>, guide = ''): Omit<Way, 'bid'> => ({
  ...way,
  guide,
  guide_args: '',
  icon: place,
  desc1: `jump_desc1_${places.indexOf(place) + 1}`,
  desc2: `jump_desc2_${places.indexOf(place) + 1}`,
});

/** To a tab of the main screen, and there to a panel; `guide` is the path of what the arrow points at. */
const tab = (place: Place, id: MainMenuID, paging?: PlantPanel, guide?: string) =>
  jump(place, { event: 'MAIN_MAIN_MENU_SELECT', args: JSON.stringify({ id, paging }) }, guide);

const view = (place: Place, uiid: UIID, idx?: number) =>
  jump(place, { event: '', args: JSON.stringify({ uiid, idx }) });

const FIGHT_BUTTON = 'Main/pages/pageView/content/3/FightMain/fightUI/starts/fightNode';

const jumps: Record<number, Omit<Way, 'bid'>> = {
  1: tab('shop', MainMenuID.Shop),
  2: tab('plants', MainMenuID.Plant, PlantPanel.Plant),
  3: tab('chests', MainMenuID.Fight, undefined, FIGHT_BUTTON),
  4: tab('events', MainMenuID.Activity),
  5: view('road', UIID.UIIntegral),
  6: view('gifts', UIID.UIDaily),
  7: view('tasks', UIID.UITask),
  8: view('tasks', UIID.UITask, 1),
  9: view('events', UIID.UIRiskMain),
  10: tab('plants', MainMenuID.Friend),
  11: view('gifts', UIID.UILoginWelfareWin),
  // The month card, and the battlefields.
  25: tab('shop', MainMenuID.Shop),
  27: tab('plants', MainMenuID.Plant, PlantPanel.Skin),
};

export const JumpEData: Data<'JumpEData'> = {
  JumpEData: Object.fromEntries(
    Object.entries(jumps).map(([bid, row]) => [bid, { bid: Number(bid), ...row }]),
  ),
};
