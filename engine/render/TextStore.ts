import { Rectangle, Texture } from 'pixi.js';
import { Color } from '../math/Color';
import type { TextStyle } from '../visual/text/TextLayout';
import { paintText, reachOf } from './paintText';
import type { Slot } from './Shelves';
import { PAGE_HEIGHT, PAGE_WIDTH, TextPage } from './TextPage';

/**
 * A painted text, shared by all nodes that show the same. Positions in design units from the start
 * of its baseline.
 */
export interface PaintedText {
  readonly texture: Texture;
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
  /** Painted white and tinted when drawn. */
  readonly plain: boolean;
  /** Painted this many times larger than it is laid out. */
  readonly zoom: number;
  readonly page: TextPage;
  readonly slot: Slot;
  /** The drawing that last requested it. */
  turn: number;
}

/** If more than this share of the pages is in use, a cleanup would soon be needed again. */
const FULL = 0.6;

/** Paints each text once and keeps it as long as there is room or it is visible. */
export class TextStore {
  /** Pixels per design unit. */
  private scale = 1;
  private readonly known = new Map<string, PaintedText>();
  private pages: TextPage[] = [];
  private turn = 0;

  constructor(
    /** Called with each new page to create its texture. */
    private readonly prepare: (page: TextPage) => void,
    /** All texts that are visible now. */
    private readonly shown: () => Set<PaintedText>,
  ) {}

  /** Called when a new drawing begins. */
  nextTurn(): void {
    this.turn++;
  }

  /** Returns whether all texts must be repainted. */
  setScale(scale: number): boolean {
    if (scale === this.scale) return false;
    this.scale = scale;
    this.clear();
    return true;
  }

  clear(): void {
    this.known.clear();
    for (const page of this.pages) page.destroy();
    this.pages = [];
  }

  get(text: string, style: TextStyle, rgb: number, zoom: number): PaintedText {
    const { font, size, bold, outline, shadow, outlineColor } = style;
    const plain = outline === 0 && shadow === 0;
    const look = plain ? '' : `${rgb},${outline},${shadow},${outlineColor.rgb}`;
    const key = `${font},${size},${bold},${look},${zoom}:${text}`;
    let painted = this.known.get(key);
    if (!painted) {
      painted = this.paint(text, style, plain ? 0xffffff : rgb, plain, zoom);
      this.known.set(key, painted);
    }
    painted.turn = this.turn;
    return painted;
  }

  private paint(
    text: string,
    style: TextStyle,
    rgb: number,
    plain: boolean,
    zoom: number,
  ): PaintedText {
    let scale = this.scale * zoom;
    let reach = reachOf(text, style, scale);
    const width = reach.left + reach.right;
    const height = reach.top + reach.bottom;
    if (width > PAGE_WIDTH || height > PAGE_HEIGHT) {
      scale *= Math.min(PAGE_WIDTH / (width + 2), PAGE_HEIGHT / (height + 2)) * 0.99;
      reach = reachOf(text, style, scale);
    }
    const image = paintText(text, style, new Color(rgb), scale, reach);
    const { page, slot } = this.place(image.width, image.height);
    page.put(slot, image);
    const frame = new Rectangle(slot.x, slot.y, slot.width, slot.height);
    const texture = new Texture({ source: page, frame });
    // Pages never resize, and as a listener the text would live as long as its page.
    page.off('resize', texture.update, texture);
    return {
      texture,
      left: -reach.left / scale,
      top: -reach.top / scale,
      width: image.width / scale,
      height: image.height / scale,
      plain,
      zoom,
      page,
      slot,
      turn: this.turn,
    };
  }

  private place(width: number, height: number): { page: TextPage; slot: Slot } {
    const found = this.find(width, height);
    if (found) return found;
    this.clearUp();
    const load = this.pages.reduce((sum, page) => sum + page.shelves.load, 0) / this.pages.length;
    const again = load < FULL ? this.find(width, height) : null;
    if (again) return again;
    const page = new TextPage();
    this.prepare(page);
    this.pages.push(page);
    const slot = page.shelves.take(width, height);
    if (!slot) throw new Error(`There is no room for a text of ${width} × ${height} pixels`);
    return { page, slot };
  }

  private find(width: number, height: number): { page: TextPage; slot: Slot } | null {
    for (const page of this.pages) {
      const slot = page.shelves.take(width, height);
      if (slot) return { page, slot };
    }
    return null;
  }

  private clearUp(): void {
    const shown = this.shown();
    for (const [key, painted] of this.known) {
      // Texts of the current drawing may belong to views that aren't in the scene yet.
      if (painted.turn === this.turn || shown.has(painted)) continue;
      painted.page.shelves.giveBack(painted.slot);
      this.known.delete(key);
    }
  }
}
