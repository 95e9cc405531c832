import type { PictureFrame } from '../resources/PictureIndex';

/** A loaded image: an atlas page or a single picture. */
export class Texture {
  /**
   * Starts loading a page's image before anything on it is drawn, and returns whether it is ready;
   * set by the renderer.
   */
  static fetch: (page: Texture) => boolean = () => true;

  /** For the renderer's own use. */
  view: unknown = null;

  constructor(
    readonly path: string,
    /** In pixels. */
    readonly width: number,
    readonly height: number,
    /** Pixels per design unit. */
    readonly scale = 1,
    /** The decoded image; null when headless. */
    readonly source: unknown = null,
  ) {}
}

/** A picture on a texture. Its transparent margins may have been trimmed. */
export class Frame {
  /** Last segment of the path. */
  readonly name: string;
  /** Full size, in design units. */
  readonly width: number;
  readonly height: number;
  /** Size after trimming, in design units. */
  readonly trimmedWidth: number;
  readonly trimmedHeight: number;

  constructor(
    readonly path: string,
    readonly page: Texture,
    /** Its position on the page and the trimmed margins. */
    readonly area: Omit<PictureFrame, 'page'>,
  ) {
    this.name = path.slice(path.lastIndexOf('/') + 1);
    this.width = area.width;
    this.height = area.height;
    this.trimmedWidth = area.w / page.scale;
    this.trimmedHeight = area.h / page.scale;
  }

  /** Left, top, right and bottom margins that keep their size when stretched. */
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
