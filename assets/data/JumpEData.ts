import type { Data, Row } from '../../src/dataEnum/tables';
import { UIID } from '../../src/ui/UIID';

/** To a tab of the main screen: 1 shop, 2 plants, 3 battle, 4 events, 5 friends. */
const tab = (id: number, text: number) =>
  jump({ event: 'MAIN_MAIN_MENU_SELECT', args: JSON.stringify({ id }) }, text);

const view = (uiid: UIID, text: number, idx?: number) =>
  jump({ event: '', args: JSON.stringify({ uiid, idx }) }, text);

function jump(way: Pick<Row<'JumpEData', 'JumpEData'>, 'event' | 'args'>, text: number) {
  return {
    ...way,
    guide: '',
    guide_args: '',
    desc1: `jump_desc1_${text}`,
    desc2: `jump_desc2_${text}`,
  };
}

const jumps: Record<number, ReturnType<typeof jump>> = {
  1: tab(1, 1),
  2: tab(2, 2),
  3: tab(3, 3),
  4: tab(4, 4),
  5: view(UIID.UIIntegral, 5),
  6: view(UIID.UIDaily, 6),
  7: view(UIID.UITask, 7),
  8: view(UIID.UITask, 7, 1),
  9: view(UIID.UIRiskMain, 4),
  10: tab(5, 2),
  // The month card, and the battlefield skins.
  25: tab(1, 1),
  27: tab(2, 2),
};

export const JumpEData: Data<'JumpEData'> = {
  JumpEData: Object.fromEntries(
    Object.entries(jumps).map(([bid, row]) => [bid, { bid: Number(bid), ...row }]),
  ),
};
