/** How a picture is made. Sizes are design units, y points down as in SVG. */
export interface Picture {
  width: number;
  height: number;
  /** Drawn in order, the first lies at the back. */
  layers: Layer[];
  /** Left, top, right and bottom part that keep their size when stretched. */
  border?: [number, number, number, number];
  /** A file of its own with so many pixels per unit: for backgrounds. */
  alone?: number;
  /** Pixels per unit where the usual 2 are more than anybody sees. */
  fineness?: number;
  /** Keeps its transparent margins, so that pictures which take turns are of one size. */
  whole?: boolean;
}

/** SVG elements, an icon, a text, or several of them together. */
export type Layer = string | IconLayer | TextLayer | GroupLayer;

export interface GroupLayer {
  group: Layer[];
  /** SVG transformations of the whole group. */
  move?: string;
  /** SVG elements: only what lies on them shows. */
  clip?: string;
  /** A line around all that the group shows. Within it, the lower right is dark for the width of `shade`. */
  edge?: { colour: string; width: number; shade?: number };
  opacity?: number;
}

export interface IconLayer {
  /** Name in the icon package, such as "red-apple". */
  icon: string;
  x: number;
  y: number;
  size: number;
  /** Degrees, clockwise. */
  turn?: number;
  flip?: boolean;
  /** Turns all colours round the colour circle, in degrees. */
  hue?: number;
  /** 0 is grey, 1 the icon's own colours. */
  saturation?: number;
  /** One colour for the whole shape. */
  tint?: string;
  /** Gives grey icons a colour: multiplies theirs, `#aaaaaa` changes nothing. */
  wash?: string;
  opacity?: number;
  /** Only what lies inside this path shows, which counts in units of the icon. */
  cut?: string;
  /** Length of the shadow below. */
  shadow?: number;
}

/** A line in the title font, centred on x, its digits standing on y. */
export interface TextLayer {
  text: string;
  x: number;
  y: number;
  size: number;
  colour: string;
  outline?: string;
}

/** Pictures by the path under which the game loads them. */
export type Pictures = Record<string, Picture>;
