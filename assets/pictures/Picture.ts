/** How a picture is made. Sizes are in design units, and y points down as in SVG. */
export interface Picture {
  width: number;
  height: number;
  /** Drawn in order, the first at the back. */
  layers: Layer[];
  /** The left, top, right and bottom parts, which keep their size when the picture is stretched. */
  border?: [number, number, number, number];
  /** Saves the picture in a file of its own with this many pixels per unit, for backgrounds. */
  alone?: number;
  /** Pixels per unit, for pictures that don't need the usual 2. */
  fineness?: number;
  /** Keeps the transparent margins, so that alternating pictures have the same size. */
  whole?: boolean;
}

/** SVG elements, an icon, a text, or several of them together. */
export type Layer = string | IconLayer | TextLayer | GroupLayer;

export interface GroupLayer {
  group: Layer[];
  /** SVG transformations for the whole group. */
  move?: string;
  /** SVG elements that the group is clipped to. */
  clip?: string;
  /** An outline around the whole group. Inside, the lower right is darkened by `shade`. */
  edge?: { colour: string; width: number; shade?: number };
  opacity?: number;
}

export interface IconLayer {
  /** The name in the icon package, such as "red-apple". */
  icon: string;
  x: number;
  y: number;
  size: number;
  /** In degrees, clockwise. */
  turn?: number;
  flip?: boolean;
  /** Shifts the hue of all colours, in degrees. */
  hue?: number;
  /** 0 is grey, 1 keeps the icon's own colours. */
  saturation?: number;
  /** A single colour for the whole shape. */
  tint?: string;
  /** Colours grey icons by multiplication; `#aaaaaa` changes nothing. */
  wash?: string;
  opacity?: number;
  /** A path that the icon is clipped to, in units of the icon. */
  cut?: string;
  /** The length of the shadow below. */
  shadow?: number;
}

/** A line in the title font, centred on x, with its digits standing on y. */
export interface TextLayer {
  text: string;
  x: number;
  y: number;
  size: number;
  colour: string;
  outline?: string;
}

/** Pictures by the path used to load them in the game. */
export type Pictures = Record<string, Picture>;
