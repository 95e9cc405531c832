/*
 * Describes each monster as data, an icon with recolouring, eyes and a way of walking, and turns
 * the tables into pictures. Ordinary monsters go straight to draw(), while bosses first get an
 * aura in a copied table. draw() separates the size from the other looks and hands both to
 * creature(), whose results are merged into one record. The numeric keys become part of the
 * picture paths, so changing a number changes the path under which a monster is found.
 */
import { type Creature, creature } from './creature';
import type { Pictures } from './Picture';

/** Tougher monsters are larger, and those that come in crowds smaller. */
interface Monster extends Creature {
  /**
   * When left out, the usual size that draw() receives applies: 84 for walkers and 132 for bosses.
   * A crowd monster such as 2012 sets 58, and a tough one such as 2025 sets 110.
   */
  size?: number;
}

/** The monsters on the paths, in varied colours, so that small pictures don't look alike. */
const walkers: Record<number, Monster> = {
  2001: { icon: 'bug', eyes: [0.22, 0.36, 0.085, 0.17], walk: 'crawls' },
  2002: { icon: 'ghost', eyes: [0.5, 0.265, 0.09, 0.22], walk: 'leans' },
  2003: {
    icon: 'bat',
    looks: { hue: 250, saturation: 2 },
    eyes: [0.565, 0.575, 0.095, 0.19],
    walk: 'flaps',
  },
  2004: { icon: 'spider', walk: { body: [0.5, 0.55, 0.5, 0.8] }, eyes: [0.5, 0.5, 0.1, 0.24] },
  2005: { icon: 'crab', walk: { body: [0.5, 0.62, 0.58, 0.5] }, eyes: [0.5, 0.42, 0.085, 0.24] },
  2006: {
    icon: 'alien-monster',
    looks: { hue: 300, saturation: 2.4 },
    eyes: [0.5, 0.46, 0.1, 0.31],
    walk: { legsFrom: 0.76, middle: 0.5 },
  },
  2007: { size: 102, icon: 'snail', eyes: [0.195, 0.12, 0.08, 0.15, '#f3ad61'], walk: 'crawls' },
  2008: {
    icon: 'beetle',
    looks: { hue: 90 },
    eyes: [0.5, 0.3, 0.1, 0.24],
    walk: { body: [0.5, 0.6, 0.56, 0.8] },
  },
  2009: {
    icon: 'scorpion',
    looks: { hue: 330, saturation: 2.6 },
    eyes: [0.5, 0.61, 0.1, 0.22],
    walk: { body: [0.5, 0.5, 0.42, 1] },
  },
  2010: {
    icon: 'rat',
    looks: { wash: '#b9c8e8' },
    eyes: [0.23, 0.345, 0.095, 0],
    walk: { legsFrom: 0.72, middle: 0.55 },
  },
  2011: {
    icon: 'jellyfish',
    eyes: [0.5, 0.36, 0.115, 0.28],
    walk: { legsFrom: 0.62, middle: 0.5 },
  },
  2012: {
    size: 58,
    icon: 'jellyfish',
    looks: { hue: 320 },
    eyes: [0.5, 0.36, 0.12, 0.28],
    walk: { legsFrom: 0.62, middle: 0.5 },
  },
  2013: {
    size: 66,
    icon: 'mosquito',
    looks: { hue: 345, saturation: 2.2 },
    eyes: [0.25, 0.58, 0.1, 0],
    walk: 'flaps',
  },
  2014: { icon: 'hedgehog', eyes: [0.25, 0.68, 0.1, 0], walk: { legsFrom: 0.84, middle: 0.5 } },
  2015: {
    size: 102,
    icon: 'turtle',
    eyes: [0.15, 0.69, 0.085, 0, '#c3ef3c'],
    walk: { legsFrom: 0.78, middle: 0.5 },
  },
  2016: {
    icon: 'frog',
    looks: { hue: 330 },
    eyes: [0.5, 0.265, 0.12, 0.41],
    walk: { feet: '#7fb51b', apart: 0.6 },
  },
  2017: {
    icon: 'skunk',
    looks: { wash: '#9a86ff' },
    eyes: [0.24, 0.585, 0.09, 0],
    walk: { legsFrom: 0.8, middle: 0.5 },
  },
  2018: { icon: 'honeybee', eyes: [0.17, 0.5, 0.1, 0], walk: 'flaps' },
  2019: { icon: 'snowman', eyes: [0.5, 0.265, 0.075, 0.16], walk: { feet: '#2b2b3a' } },
  2020: {
    icon: 'goose',
    looks: { saturation: 0.1, wash: '#ffffff' },
    eyes: [0.41, 0.18, 0.065, 0],
    walk: { legsFrom: 0.78, middle: 0.5 },
  },
  2021: { size: 102, icon: 'robot', eyes: [0.5, 0.45, 0.11, 0.36], walk: { feet: '#7d6f94' } },
  2022: {
    icon: 'raccoon',
    looks: { wash: '#ffd1a0' },
    eyes: [0.5, 0.59, 0.1, 0.26],
    walk: { feet: '#4a3a30' },
  },
  2023: { icon: 'man-zombie', eyes: [0.507, 0.41, 0.105, 0.21], walk: { feet: '#28304a' } },
  2024: {
    icon: 'clown-face',
    eyes: [0.5, 0.385, 0.11, 0.25],
    walk: { feet: '#f8312f', apart: 0.5 },
  },
  2025: {
    size: 110,
    icon: 'elephant',
    looks: { wash: '#8fb8ff' },
    eyes: [0.22, 0.41, 0.08, 0.17],
    walk: { legsFrom: 0.75, middle: 0.55 },
  },
};

/**
 * Exported without the red aura, which is added to copies below, so importers get the plain looks.
 * In those copies the boss's own properties are spread after the aura, so an aura written here
 * would replace the red one. No entry sets a size, so they are all drawn at 132.
 */
export const bosses: Record<number, Creature> = {
  2101: { icon: 'goblin', walk: { feet: '#7a1420', apart: 0.5 } },
  2102: { icon: 'ogre', walk: { feet: '#43204f', apart: 0.5 } },
  2103: {
    icon: 'dragon-face',
    eyes: [0.42, 0.38, 0.075, 0.18],
    walk: { feet: '#0a8a4a', apart: 0.4 },
  },
  2104: {
    icon: 'octopus',
    looks: { hue: 20 },
    eyes: [0.5, 0.42, 0.11, 0.34],
    walk: { legsFrom: 0.66, middle: 0.5 },
  },
  2105: {
    icon: 't-rex',
    looks: { hue: 250 },
    eyes: [0.3, 0.16, 0.07, 0.17],
    walk: { legsFrom: 0.76, middle: 0.5 },
  },
  2106: { icon: 'mammoth', eyes: [0.24, 0.36, 0.07, 0.17], walk: { legsFrom: 0.8, middle: 0.58 } },
  2107: {
    icon: 'gorilla',
    looks: { wash: '#a48cff' },
    eyes: [0.19, 0.13, 0.065, 0.16],
    walk: { legsFrom: 0.78, middle: 0.5 },
  },
  2108: { icon: 'squid', eyes: [0.5, 0.5, 0.09, 0.24], walk: { legsFrom: 0.66, middle: 0.5 } },
};

/** A red glow makes them recognisable from afar. */
const angry = Object.fromEntries(
  Object.entries(bosses).map(([id, looks]) => [id, { aura: '#ff3d2e', ...looks }]),
);

const model = 'fight/model/';
/**
 * Destructuring takes size out, with the usual one as its default, so that creature() gets it as a
 * separate argument and not among the looks. Each call returns a record of pictures, and
 * Object.assign merges these into a new object, where a later entry wins if paths are equal. For
 * example, 2012 is drawn as fight/model/2012 at 58, but 2001, which has no size, at 84. An empty
 * table gives an empty record.
 */
const draw = (creatures: Record<number, Monster>, usual: number): Pictures =>
  Object.assign(
    {},
    ...Object.entries(creatures).map(([id, { size = usual, ...looks }]) =>
      creature(`${model}${id}`, size, looks),
    ),
  );

/** The monsters on the paths: ordinary ones from 2001 on, bosses from 2101 on. */
export const monsters: Pictures = { ...draw(walkers, 84), ...draw(angry, 132) };
