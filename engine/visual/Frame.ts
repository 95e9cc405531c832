import type { PictureFrame } from '../resources/PictureIndex';

/** A loaded image: an atlas page, or a picture of its own. */
export class Texture {
  /**
   * Begins to load a page's image before anything on it is drawn, and tells whether it is there; set
   * where there is a screen.
   */
  static fetch: (page: Texture) => boolean = () => true;

  /** What the drawing keeps for this texture. */
  view: unknown = null;

  constructor(
    readonly path: string,
    /** In pixels. */
    readonly width: number,
    readonly height: number,
    /** Pixels per design unit. */
    readonly scale = 1,
    /** The decoded image where there is one; headless there is none. */
    readonly source: unknown = null,
  ) {}
}

/** A picture on a texture. Transparent margins may have been trimmed away from it. */
export class Frame {
  /** Last part of the path. */
  readonly name: string;
  /** Full size, in design units. */
  readonly width: number;
  readonly height: number;
  /** Size of what is left after trimming, in design units. */
  readonly trimmedWidth: number;
  readonly trimmedHeight: number;

  constructor(
    readonly path: string,
    readonly page: Texture,
    /** Where it lies on the page, and what was trimmed. */
    readonly area: Omit<PictureFrame, 'page'>,
  ) {
    this.name = path.slice(path.lastIndexOf('/') + 1);
    this.width = area.width;
    this.height = area.height;
    this.trimmedWidth = area.w / page.scale;
    this.trimmedHeight = area.h / page.scale;
  }

  /** Left, top, right and bottom part that keep their size when stretched. */
  get border(): PictureFrame['border'] {
    return this.area.border;
  }

  /** The whole texture as one picture. */
  static of(page: Texture, path = page.path): Frame {
    const { width: w, height: h, scale } = page;
    const area = { x: 0, y: 0, w, h, left: 0, top: 0, width: w / scale, height: h / scale };
    return new Frame(path, page, area);
  }
}
