import { type Quality, theme } from '../ui/theme';
import { card, mix } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { glow } from './shapes';

const model = 'fight/model/';

/** A shot: a bright ball with a rim. */
function bullet(colour: string, rim: string): Picture {
  const ball = `<circle cx="20" cy="20" r="13" fill="${colour}" stroke="${rim}" stroke-width="4"/>`;
  const gleam = '<circle cx="16" cy="15" r="4" fill="#ffffff" opacity="0.75"/>';
  return { width: 40, height: 40, layers: [glow(20, 20, 20, colour, 0.7), ball, gleam] };
}

/** The plants' own pictures. */
const models: Pictures = {
  [`${model}1001`]: icon('blossom', { size: 112 }),
  [`${model}1002`]: icon('cactus', { size: 112 }),
  [`${model}1003`]: icon('hot-pepper', { size: 112 }),
  [`${model}1004`]: icon('mushroom', { size: 112 }),
  [`${model}1005`]: icon('tulip', { size: 112 }),
  [`${model}1006`]: icon('sunflower', { size: 112 }),
  [`${model}1007`]: icon('pineapple', { size: 112 }),
  [`${model}1008`]: icon('hibiscus', { size: 112 }),
  [`${model}1009`]: icon('eggplant', { size: 112 }),
  [`${model}1010`]: icon('pea-pod', { size: 112 }),
  [`${model}1011`]: icon('lotus', { size: 112 }),
  [`${model}1012`]: icon('jack-o-lantern', { size: 112 }),
  [`${model}1013`]: icon('carrot', { size: 112 }),
  [`${model}1014`]: icon('garlic', { size: 112 }),
  [`${model}1015`]: icon('cherries', { size: 112 }),
  [`${model}1016`]: icon('potato', { size: 112 }),
  [`${model}1017`]: icon('seedling', { size: 112 }),
  [`${model}1018`]: icon('grapes', { size: 112 }),
  [`${model}1019`]: icon('ear-of-corn', { size: 112 }),
  [`${model}1020`]: icon('lemon', { size: 112 }),
  [`${model}1021`]: icon('onion', { size: 112 }),
  [`${model}1022`]: icon('herb', { size: 112 }),
  [`${model}1023`]: icon('bell-pepper', { size: 112 }),
  // What the magician turns into.
  [`${model}1023a`]: icon('top-hat', { size: 112 }),
  [`${model}1024`]: icon('rose', { size: 112 }),
  [`${model}1025`]: icon('watermelon', { size: 112 }),
  [`${model}1026`]: icon('strawberry', { size: 112 }),
  [`${model}1027`]: icon('maple-leaf', { size: 112 }),
  [`${model}1028`]: icon('coconut', { size: 112 }),
  [`${model}1029`]: icon('peach', { size: 112 }),
  [`${model}1030`]: icon('chestnut', { size: 112 }),
  [`${model}1031`]: icon('cherry-blossom', { size: 112 }),
  [`${model}1032`]: icon('sheaf-of-rice', { size: 112 }),
  [`${model}1033`]: icon('palm-tree', { size: 112 }),
  [`${model}1034`]: icon('four-leaf-clover', { size: 112 }),
  [`${model}1035`]: icon('evergreen-tree', { size: 112 }),
  [`${model}1036`]: icon('bouquet', { size: 112 }),
};

/** Badges of the four plant types. */
const types: Pictures = {
  [`${model}type1`]: icon('crossed-swords', { back: 'red', size: 48 }),
  [`${model}type2`]: icon('shield', { back: 'blue', size: 48 }),
  [`${model}type3`]: icon('herb', { back: 'green', size: 48 }),
  [`${model}type4`]: icon('sparkles', { back: 'gold', size: 48 }),
};

const qualities: Pictures = {};
for (const quality of [1, 2, 3, 4] as Quality[]) {
  const { face, outline } = theme.qualities[quality];
  qualities[`${model}bg_${quality}`] = card({ face, outline });
  qualities[`${model}bullet_${quality}`] = bullet(mix(face, '#ffffff', 0.15), outline);
}

export const plants: Pictures = { ...models, ...types, ...qualities };
