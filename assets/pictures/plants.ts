import { type Quality, theme } from '../ui/theme';
import { card, mix } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { glow } from './shapes';

const model = 'fight/model/';

/** Light that flashes on a plant when it shoots. Its face stays in sight. */
function muzzle(colour: string): Picture {
  const rays =
    '<path d="M20 3L22.500 17.500L37 20L22.500 22.500L20 37L17.500 22.500L3 20L17.500 17.500z" fill="#ffffff" opacity="0.65"/>';
  return { width: 40, height: 40, layers: [glow(20, 20, 20, colour, 0.75), rays] };
}

/** White hair for an old pine, which would be lost on grass. */
const snow =
  '<g fill="#ffffff" stroke="#b9d4e6" stroke-width="0.400"><path d="M14.900 6.700L12.800 10.700Q14.500 11.900 16 10.300Q17.500 11.900 19.200 10.700L17.100 6.700Q16 5.100 14.900 6.700z"/><path d="M11.200 15.200C12.500 13.600 19.500 13.600 20.800 15.200Q21.800 16.600 21.400 17.600Q19.600 15.800 18 17.200Q16 15.400 14 17.200Q12.400 15.800 10.600 17.600Q10.200 16.600 11.200 15.200z"/><path d="M8.600 21C10.500 18.900 21.500 18.900 23.400 21Q24.600 22.600 24.300 23.900Q21.800 21.600 19.600 23.200Q16 21 12.400 23.200Q10.200 21.600 7.700 23.900Q7.400 22.600 8.600 21z"/></g>';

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
  [`${model}1035`]: icon('evergreen-tree', { size: 112, before: snow }),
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
  qualities[`${model}bullet_${quality}`] = muzzle(mix(face, '#ffffff', 0.5));
}

export const plants: Pictures = { ...models, ...types, ...qualities };
