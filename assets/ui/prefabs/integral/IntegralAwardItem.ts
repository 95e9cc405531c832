/*
 * Builds one reward tile of the season track, with the marks for its states laid over it. The
 * claim button, lock, tick, VIP sign, emblem and rays start hidden, so a new tile shows its
 * background and number until its component sets a state. The rays and sparks stand outside
 * `body`, which can therefore be moved or scaled without them.
 */
import { IntegralAwardItemCP } from '../../../../src/features/events/integral/IntegralAwardItemCP';
import { Sparks } from '../../../../src/ui/components/Sparks';
import { fill, i18n, node, plate, sprite, stretched, title } from '../../kit';

const size = [208, 190] as const;
/**
 * Shared by the lock and the tick, which would cover each other if shown together. A 50 unit mark
 * here reaches 3 units past the tile's right edge.
 */
const corner = [82, 74] as const;

export default node(
  { size, with: IntegralAwardItemCP },
  {
    effect: sprite('ui/frame/rays', { size: [380, 380], active: false }),
    body: node(
      { size },
      {
        bg: stretched('ui/atlas/season/cell', { size, edges: fill }),
        item: node({ at: [0, 16] }),
        emblem: sprite('', { size: [110, 110], at: [0, 10], active: false }),
        num: title(32, { width: 190, at: [0, -64], z: 1 }),
        claim: plate(
          'button/green',
          { size: [184, 72], at: [0, -42], active: false },
          { label: title(30, { text: i18n('UI_GET_BTN'), width: 160 }) },
        ),
        vipBg: sprite('ui/atlas/season/vip', { size: [48, 48], at: [-82, 74], active: false }),
        lock: sprite('ui/atlas/season/locked', { size: [50, 50], at: corner, active: false }),
        gain: sprite('ui/atlas/season/tick', { size: [50, 50], at: corner, active: false }),
      },
    ),
    sparks: node(
      { with: Sparks },
      { spark: sprite('ui/icons/item/28', { size: [40, 40], active: false }) },
    ),
  },
);
