import { open, Told } from './acts';

const BESIDE = { x: 84, y: -16 };
const show = (attr: object) => open('GuideMaskView', { isNormal: true, maskHide: true, attr });
const atLeast = (val: number) => ({ opreator: '>=', val });
const atMost = (val: number) => ({ opreator: '<=', val });
const when = (fun: string) => [{ name: Told.ENERGY, fun }];

/** The hints of the battle assistant. Of rules with the same `fun`, the first match counts. */
export const assistant = {
  // Two equal plants.
  1: {
    events: when('onNormalItemChange'),
    args: { role_play: { count: atLeast(4) } },
    steps: show({
      guide_finger: { move: true },
      guide_arrow: { offset: { y: 40 } },
      guide_arrow2: { offset: { y: 40 } },
    }),
  },
  // A card with plants on the grid.
  2: {
    events: when('onNormalSpChange'),
    args: {
      role_play: { count: atLeast(3) },
      role_lev: { lev_lev: atMost(2), play_lev: atLeast(1) },
    },
    steps: show({ guide_finger: { offset: { x: 24, y: -10 } } }),
  },
  // A new plant.
  3: {
    events: when('onNormalSpChange'),
    args: { role_play: { count: atMost(9) }, sp_cost: 1 },
    steps: show({ guide_finger: { node: 'controls/callButton', offset: BESIDE } }),
  },
};
