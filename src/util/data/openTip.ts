import { log } from '../../../engine';
import { ItemType } from '../../dataEnum/ItemType';
import { langEnum } from '../../dataEnum/LangEnum';
import type { ViewKey } from '../../dataEnum/viewKeys';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { gameUtil } from '../gameUtil';
import { accessors } from './accessors';
import { items } from './items';
import type { Id } from './reader';

/** What to open a tip for. `confirmText` and `callback` are filled in here for keys. */
export interface Reward {
  bid?: Id;
  confirmText?: string | undefined;
  callback?: (() => void) | undefined;
}

type Pairs = readonly (readonly [Id, number])[];
const isList = (reward: Reward | Pairs): reward is Pairs =>
  Array.isArray(reward) && reward.length > 1;
const isFor = (reward: Reward): reward is Reward & { bid: Id } => !!reward.bid;

/** Set by the features that count keys and navigate to other features. */
export const tipWays = {
  canOpenBox: (_key: Reward): boolean => false,
  jumpToBid: (_jump: number): void => {},
};

const text = (key: ViewKey) => gameUtil.getI18nString(key);

/** Opens the right tip for a reward, or for a list of pairs of item and count. */
export function openTip(reward: Reward | Pairs): void {
  if (isList(reward)) {
    uiManager.open(UIID.UIITEMDESC, { arg: reward, confirmText: text(langEnum.UI_CONFIRM) });
    return;
  }
  if (!isFor(reward)) {
    log.error('openTip error bid is null');
    return;
  }
  const kind = items.getItemType(reward.bid);
  if (kind === ItemType.Plant) uiManager.open(UIID.UIPlantTip, reward);
  else if (kind === ItemType.Box) uiManager.open(UIID.UIBoxTip, reward);
  else openItemTip(reward);
}

/** Gems have no row of their own: they are described by the fragments that upgrade them. */
const FRAGMENT = 7000;

function openItemTip(reward: Reward & { bid: Id }): void {
  const isGem = items.getItemType(reward.bid) === ItemType.Gem;
  const item = accessors.getItemEData(isGem ? FRAGMENT : reward.bid);
  if (!item) {
    log.error('openTip error item edata is null', reward.bid);
    return;
  }
  if (!item.key_box) {
    uiManager.open(UIID.UIITEMDESC, { item, confirmText: text(langEnum.UI_CONFIRM) });
    return;
  }
  // Always set both: a reused record may still have them from when there were enough keys.
  const leadsOn = tipWays.canOpenBox(reward);
  reward.confirmText = leadsOn ? text(langEnum.UI_GO_TO) : undefined;
  reward.callback = leadsOn ? () => tipWays.jumpToBid(item.jump ?? 0) : undefined;
  uiManager.open(UIID.UIBoxTip, reward);
}
