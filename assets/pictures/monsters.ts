import { icon } from './icon';
import type { Pictures } from './Picture';

const model = 'fight/model/';

/** Monsters on the paths: 2001 and on the ordinary ones, 2101 to 2105 the bosses. */
export const monsters: Pictures = {
  [`${model}2001`]: icon('bug', { size: 96 }),
  [`${model}2002`]: icon('ghost', { size: 96 }),
  [`${model}2003`]: icon('bat', { size: 96 }),
  [`${model}2004`]: icon('spider', { size: 96 }),
  [`${model}2005`]: icon('crab', { size: 96 }),
  [`${model}2006`]: icon('alien-monster', { size: 96 }),
  [`${model}2007`]: icon('snail', { size: 96 }),
  [`${model}2008`]: icon('beetle', { size: 96 }),
  [`${model}2009`]: icon('scorpion', { size: 96 }),
  [`${model}2010`]: icon('rat', { size: 96 }),
  [`${model}2101`]: icon('goblin', { size: 144 }),
  [`${model}2102`]: icon('ogre', { size: 144 }),
  [`${model}2103`]: icon('dragon-face', { size: 144 }),
  [`${model}2104`]: icon('octopus', { size: 144 }),
  [`${model}2105`]: icon('t-rex', { size: 144 }),
};
