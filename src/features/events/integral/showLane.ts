import type { AwardArg, IntegralAwardItemCP } from './IntegralAwardItemCP';
import { InteAwardType } from './IntegralEnum';
import type { RoadStep } from './IntegralModel';

/** The paid lane: a step has only one. */
export const paidLane = ({ gain }: RoadStep): InteAwardType =>
  gain[InteAwardType.Vip]?.item.length ? InteAwardType.Vip : InteAwardType.VVIP;

/** Shows the reward of a step's lane, or hides the cell if there is none. */
export function showLane(
  cell: IntegralAwardItemCP,
  { score, gain }: RoadStep,
  lane: InteAwardType,
  look: Pick<AwardArg, 'inteNum' | 'noShowVipTag'> = {},
): void {
  const { id, status, item: [item] = [] } = gain[lane] ?? {};
  cell.node.active = !!item;
  if (!item || id === undefined || status === undefined) return;
  cell.initArg({
    bid: item.id,
    num: item.item,
    isVip: lane !== InteAwardType.General,
    gainStatus: status,
    shopId: id,
    score,
    ...look,
  });
}
