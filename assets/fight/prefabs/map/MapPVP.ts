/*
 * Builds the map that `MapPVPNode` runs. `duoMap` receives the two names shown at the start, a
 * boss bar with the countdown in it, and a corner button to surrender.
 */
import { Meeting } from '../../../../src/fight/looks/Meeting';
import { MapPVPNode } from '../../../../src/fight/map/MapPVPNode';
import { node, press, sprite, title } from '../../../ui/kit';
import { bossBar, duoMap } from '../../map';
import { corner, digits } from '../../parts';

const countdown = {
  remainLabel: title(22, { at: [-84, 0], width: 84 }),
  bossLabel: digits('NORMAL', 22, { at: [18, 0] }),
};

/** On the banner. */
const meeting = node(
  { at: [0, 48], active: false, with: Meeting },
  {
    own: title(34, { anchor: [1, 0.5], width: 280 }),
    other: title(34, { anchor: [0, 0.5], width: 280, color: '#ffd9cf' }),
    swords: sprite('ui/atlas/main/battle', { size: [74, 74] }),
  },
);

/**
 * `bossBar` returns several named nodes, so it is spread beside `meeting` instead of nested.
 */
export default duoMap(MapPVPNode, true, {
  meeting,
  ...bossBar(270, countdown, { with: press('openBossInfo') }),
  surroundNode: corner('ui/atlas/fight/surrender', { left: 12 }, press('surrender')),
});
