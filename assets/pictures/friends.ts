/*
 * Builds the pictures for the friends list and a few for the ranking and the profile, as one map
 * from path to picture. The stretchable backgrounds come from `plate`, the symbols from `icon`,
 * and the cross and the dot are drawn here at a fixed size.
 */
import { plate } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { box, stroke } from './shapes';

const cross: Picture = {
  width: 48,
  height: 48,
  layers: [stroke('M10 10L38 38M38 10L10 38', '#ffffff', 9, '#94291f')],
};

/**
 * The radius is half the side, so the box becomes a circle.
 */
const dot = (fill: string): Picture => ({
  width: 20,
  height: 20,
  layers: [box(0, 0, 20, 20, 10, { fill, stroke: '#ffffff', line: 3 })],
});

/**
 * With `line: 0` the face covers the border's box completely. `heartBack` keeps the default line
 * of 4 and is 60 wide: its face is 52 by 44, which leaves 8 units of the darker mix at the bottom.
 */
export const friends: Pictures = {
  'ui/atlas/friend/act': plate({ face: '#ffedc4', border: '#ffedc4', radius: 16, line: 0 }),
  'ui/atlas/friend/strip': plate({ face: '#f8e3b6', border: '#f8e3b6', radius: 22, line: 0 }),
  'ui/atlas/friend/chosen': plate({ face: '#fffaf0', border: '#dba655', radius: 20, line: 3 }),
  'ui/atlas/friend/here': dot('#5fc92f'),
  'ui/atlas/friend/asks': plate({ face: '#e9f8d2', border: '#5fa336', radius: 26, line: 4 }),
  'ui/atlas/friend/fight': icon('crossed-swords', { size: 64 }),
  'ui/atlas/friend/team': icon('handshake', { size: 64 }),
  'ui/atlas/friend/heart': icon('red-heart', { size: 96 }),
  'ui/atlas/friend/gift': icon('wrapped-gift', { size: 64 }),
  'ui/atlas/friend/heartBack': plate({ face: '#ffdfeb', border: '#e58bb0', radius: 24, shade: 8 }),
  'ui/atlas/friend/remove': cross,
  'ui/atlas/friend/bin': icon('wastebasket', { size: 80 }),
  'ui/atlas/rank/own': plate({ face: '#ffe08a', border: '#d97f12', radius: 26, line: 4 }),
  'ui/atlas/profile/pencil': icon('pencil', { size: 80 }),
  'ui/atlas/profile/lost': icon('broken-heart', { size: 64 }),
  'ui/atlas/profile/rate': icon('bullseye', { size: 64 }),
  'ui/atlas/friend/asleep': icon('sleeping-face', { size: 80 }),
};
