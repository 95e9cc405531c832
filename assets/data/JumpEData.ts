import { CliModIndex as Mod } from '../../src/dataEnum/ModEDataEnum';
import { ShopType } from '../../src/dataEnum/ShopEnum';
import type { Data, Row } from '../../src/dataEnum/tables';
import { PlantPanel, PlantPart } from '../../src/features/garden/plant/PlantEnum';
import { MainMenuID } from '../../src/features/main/main/MainEnum';
import { UIID } from '../../src/ui/UIID';

type Way = Row<'JumpEData', 'JumpEData'>;

/** The texts and pictures of what jumps lead to, in the order of their text keys. */
const places = ['shop', 'plants', 'chests', 'events', 'road', 'gifts', 'tasks'] as const;
type Place = (typeof places)[number];

/** What an arrow points at: a node's path, and the cells' own check to select one of them. */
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
  /** The feature that must be open, by default that of the tab. */
  readonly mod?: Mod;
  readonly paging?: PlantPanel;
  readonly part?: PlantPart;
}

/** Leads to a tab of the main screen, optionally to a panel and a part of it. */
const tab = (place: Place, target: Tab, guide?: Guide) =>
  jump(place, { event: 'MAIN_MAIN_MENU_SELECT', args: JSON.stringify(target) }, guide);

/** Leads to a view, which opens with its feature, optionally to an entry in it. */
const view = (place: Place, uiid: UIID, mod?: Mod, idx?: number) =>
  jump(place, { event: '', args: JSON.stringify({ uiid, mod, idx }) });

const PAGES = 'Main/pages/pageView/content';
const FIGHT = `${PAGES}/3/FightMain/fightUI`;
const PLANTS = `${PAGES}/2/PlantMainEntry/scrollView/content`;

const { Shop, Plant, Fight, Activity, Friend } = MainMenuID;
const deck: Tab = { id: Plant, paging: PlantPanel.Plant, part: PlantPart.Deck };
const chests: Tab = { id: Plant, paging: PlantPanel.Plant, part: PlantPart.Chests };

/** Leads to a panel of the shop's page. */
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
  // The chests won in battle.
  12: tab(
    'chests',
    { id: Fight },
    { path: `${FIGHT}/boxLayout`, cell: { class: 'FightBoxCP', check: 'isNext' } },
  ),
  // The plants still to be found.
  13: tab('plants', deck, { path: `${PLANTS}/PlantMain/librayNode/head2` }),
  // The boxes that keys open.
  14: shop(ShopType.Box),
  // The co-op battles.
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
