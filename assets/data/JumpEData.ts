import { CliModIndex as Mod } from '../../src/dataEnum/ModEDataEnum';
import { ShopType } from '../../src/dataEnum/ShopEnum';
import type { Data, Row } from '../../src/dataEnum/tables';
import { PlantPanel, PlantPart } from '../../src/features/garden/plant/PlantEnum';
import { MainMenuID } from '../../src/features/main/main/MainEnum';
import { UIID } from '../../src/ui/UIID';

type Way = Row<'JumpEData', 'JumpEData'>;

/** Words and picture of what a jump leads to, in the order of their text keys. */
const places = ['shop', 'plants', 'chests', 'events', 'road', 'gifts', 'tasks'] as const;
type Place = (typeof places)[number];

/** What an arrow points at: a node's path, and which of the cells there by their own check. */
interface Guide {
  readonly path: string;
  readonly cell?: { readonly class: string; readonly check: string };
}

const jump = (
  place: Place,
  way: Pick<Way, 'event' | 'args'>,
  { path, cell }: Guide = { path: '' },
): Omit<Way, 'bid'> => ({
  ...way,
  guide: path,
  guide_args: cell ? JSON.stringify(cell) : '',
  icon: place,
  desc1: `jump_desc1_${places.indexOf(place) + 1}`,
  desc2: `jump_desc2_${places.indexOf(place) + 1}`,
});

interface Tab {
  readonly id: MainMenuID;
  /** What has to be open there. Without it, that is the tab itself. */
  readonly mod?: Mod;
  readonly paging?: PlantPanel;
  readonly part?: PlantPart;
}

/** To a tab of the main screen, and there to a panel and a part of it. */
const tab = (place: Place, target: Tab, guide?: Guide) =>
  jump(place, { event: 'MAIN_MAIN_MENU_SELECT', args: JSON.stringify(target) }, guide);

/** To a view, which is open with a feature, and there to an entry. */
const view = (place: Place, uiid: UIID, mod?: Mod, idx?: number) =>
  jump(place, { event: '', args: JSON.stringify({ uiid, mod, idx }) });

const PAGES = 'Main/pages/pageView/content';
const FIGHT = `${PAGES}/3/FightMain/fightUI`;
const PLANTS = `${PAGES}/2/PlantMainEntry/scrollView/content`;

const { Shop, Plant, Fight, Activity, Friend } = MainMenuID;
const deck: Tab = { id: Plant, paging: PlantPanel.Plant, part: PlantPart.Deck };
const chests: Tab = { id: Plant, paging: PlantPanel.Plant, part: PlantPart.Chests };

/** To a panel of the shop's page. */
const shop = (type: ShopType) =>
  jump('shop', { event: 'SHOP_TO_SHOP', args: JSON.stringify({ id: Shop, type }) });

const jumps: Record<number, Omit<Way, 'bid'>> = {
  1: tab('shop', { id: Shop }),
  2: tab('plants', deck, {
    path: `${PLANTS}/PlantMain/deck/battleDeck/items`,
    cell: { class: 'PlantExpItem', check: 'isNext' },
  }),
  3: tab('chests', { id: Fight }, { path: `${FIGHT}/starts/fightNode` }),
  4: tab('events', { id: Activity }),
  5: view('road', UIID.UIIntegral),
  6: view('gifts', UIID.UIDaily),
  7: view('tasks', UIID.UITask, Mod.MAIN_TASK),
  8: view('tasks', UIID.UITask, Mod.MAIN_TASK, 1),
  9: view('events', UIID.UIRiskMain, Mod.RISK),
  10: tab('plants', { id: Friend }),
  11: view('gifts', UIID.UILoginWelfareWin),
  // The chests that were won.
  12: tab(
    'chests',
    { id: Fight },
    { path: `${FIGHT}/boxLayout`, cell: { class: 'FightBoxCP', check: 'isNext' } },
  ),
  // The plants that are still to be found.
  13: tab('plants', deck, { path: `${PLANTS}/PlantMain/librayNode/head2` }),
  // The chests that keys open.
  14: shop(ShopType.Box),
  // The battles beside others.
  15: tab('chests', { id: Fight, mod: Mod.TEAM }, { path: `${FIGHT}/starts/teamNode` }),
  // The month card's shop, the battlefields and the evolution chests.
  25: shop(ShopType.High),
  27: tab(
    'plants',
    { id: Plant, paging: PlantPanel.Skin },
    {
      path: `${PLANTS}/PlantSkinMain/librayNode/collectedItems`,
      cell: { class: 'PlantSkinItem', check: 'isNext' },
    },
  ),
  28: tab('plants', chests, {
    path: `${PLANTS}/PlantMain/fossilDeck/items`,
    cell: { class: 'FossilItem', check: 'isOpen' },
  }),
};

export const JumpEData: Data<'JumpEData'> = {
  JumpEData: Object.fromEntries(
    Object.entries(jumps).map(([bid, row]) => [bid, { bid: Number(bid), ...row }]),
  ),
};
