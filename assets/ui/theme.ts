/** The colours, sizes and fonts of the whole game, used by both pictures and prefabs. */

export interface ButtonColours {
  upper: string;
  lower: string;
  outline: string;
}

/**
 * Both values are plain strings, so the compiler doesn't check that they are colours.
 */
export interface QualityColours {
  face: string;
  outline: string;
}

/**
 * Adding a name here stops the program from compiling until `buttons` has an entry for it.
 */
export type ButtonColour = 'green' | 'gold' | 'blue' | 'red' | 'grey' | 'violet' | 'pink';
/**
 * A plain number has to be narrowed before it can index `qualities`; forcing in 0 or 5 would give
 * undefined, as only 1 to 4 have entries.
 */
export type Quality = 1 | 2 | 3 | 4;

/**
 * The Record type demands all seven colours, each with its three values.
 */
const buttons: Record<ButtonColour, ButtonColours> = {
  green: { upper: '#9be04f', lower: '#6cc63a', outline: '#2f7a1f' },
  gold: { upper: '#ffd95a', lower: '#ffb52e', outline: '#a85a10' },
  blue: { upper: '#6fd0ff', lower: '#3aa8f0', outline: '#1b5f9c' },
  red: { upper: '#ff9a86', lower: '#f2604f', outline: '#94291f' },
  grey: { upper: '#d9d3c7', lower: '#bdb5a6', outline: '#7a7060' },
  /** Only for real money. */
  violet: { upper: '#d3a4ff', lower: '#a768ec', outline: '#5d2c9a' },
  /** For hearts. */
  pink: { upper: '#ff9ec4', lower: '#f2659c', outline: '#9c2a5e' },
};

const qualities: Record<Quality, QualityColours> = {
  1: { face: '#8fd14f', outline: '#4f9a2a' },
  2: { face: '#4fb7f5', outline: '#2274b8' },
  3: { face: '#c07bf2', outline: '#7c3bb8' },
  4: { face: '#ffc23c', outline: '#d97f12' },
};

/**
 * `as const` makes the properties written here readonly for the compiler only. Nothing is frozen
 * at run time, so a write through a cast would show up for every importer. `buttons` and
 * `qualities` keep their declared Record types, so their colours are typed as plain strings.
 */
export const theme = {
  outline: '#5b3210',
  text: '#5b3a1a',
  secondText: '#9a7850',
  white: '#ffffff',
  panel: { face: '#fff4d9', border: '#8a5527', line: '#ffe3a8' },
  row: { face: '#fffaf0', border: '#8a5527' },
  cell: { face: '#ffedc4', border: '#c8892f' },
  wood: { upper: '#a9652c', lower: '#7d451a', edge: '#5b3210' },
  buttons,
  qualities,
  pill: '#4a2c10',
  badge: '#f23d34',
  progress: { upper: '#c8f06a', lower: '#7fce3a', back: '#4a2c10' },
  garden: {
    skyUpper: '#8fdcff',
    skyLower: '#c9f1ff',
    grassUpper: '#a7e07a',
    grassLower: '#62b244',
    path: '#e5bd7a',
    pathEdge: '#9b6a35',
  },
  fonts: {
    /** Titles, digits and button texts. */
    title: "'Lilita One', 'ZCOOL KuaiLe', 'Noto Sans SC', sans-serif",
    /** Everything else, at weight 600. */
    text: "Fredoka, 'Noto Sans SC', 'PingFang SC', 'Microsoft YaHei', sans-serif",
  },
  sizes: { title: 42, largeButton: 46, button: 32, smallButton: 26 },
} as const;
