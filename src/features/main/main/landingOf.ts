import type { Node } from '../../../../engine';
import { ItemType } from '../../../dataEnum/ItemType';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { DeckStrip } from '../../battle/fightMain/DeckStrip';
import { MainBar } from './MainBar';
import { MainMenuID } from './MainEnum';
import { MainModel } from './MainModel';
import { MainRoleInfo } from './MainRoleInfo';

const { Shop, Plant, Activity, Friend } = MainMenuID;
const { FRIEND_VALUE, ARENA_TICKETS, UNION_COIN, HAMMER } = AssetVOCodeType;

/** The tabs where currencies without a counter are used. The shop's currencies aren't listed. */
const tabs: Readonly<Record<number, MainMenuID>> = {
  [FRIEND_VALUE]: Friend,
  [ARENA_TICKETS]: Activity,
  [UNION_COIN]: Friend,
  [HAMMER]: Friend,
};

function tabOf(bid: number): MainMenuID {
  return EDataUtil.getItemType(bid) === ItemType.Asset ? (tabs[bid] ?? Shop) : Plant;
}

/**
 * Where on the main screen a gain flies: to its counter, its plant in the deck, or the tab where it
 * is used.
 */
export function landingOf(main: Node, bid: number): Node | undefined {
  // The wallet over a window shows diamonds where the friends' points would be.
  const isCovered = bid === FRIEND_VALUE && !uiManager.isTopUI(UIID.UIMain);
  const counter = !isCovered && main.getComponentInChildren(MainRoleInfo)?.landingOf(bid);
  if (counter) return counter;
  const isDeckInView = uiManager.isTopUI(UIID.UIMain) && MainModel.menuID === MainMenuID.Fight;
  const plant = isDeckInView && main.getComponentInChildren(DeckStrip)?.landingOf(bid);
  return plant || main.getComponentInChildren(MainBar)?.menu(tabOf(bid))?.landing;
}
