import { readFileSync } from 'node:fs';
import { inflateSync } from 'node:zlib';

/** A line of text as an SVG path on its baseline. */
export interface TextOutline {
  path: string;
  /** Where the next letter begins. */
  width: number;
}

interface Point {
  x: number;
  y: number;
  on: boolean;
}

/**
 * Reads the outlines of a WOFF font with TrueType glyphs, so that texts in pictures look the same
 * on every machine, whatever fonts it has.
 */
export class FontOutlines {
  private readonly tables = new Map<string, Buffer>();
  private readonly unitsPerEm: number;
  private readonly longOffsets: boolean;
  private readonly metricCount: number;
  private readonly glyphOfChar: Map<number, number>;

  constructor(file: string) {
    const woff = readFileSync(file);
    for (let i = 0; i < woff.readUInt16BE(12); i++) {
      const entry = 44 + i * 20;
      const start = woff.readUInt32BE(entry + 4);
      const packed = woff.subarray(start, start + woff.readUInt32BE(entry + 8));
      const full = woff.readUInt32BE(entry + 12);
      const table = packed.length < full ? inflateSync(packed) : packed;
      this.tables.set(woff.toString('latin1', entry, entry + 4), table);
    }
    this.unitsPerEm = this.table('head').readUInt16BE(18);
    this.longOffsets = this.table('head').readInt16BE(50) === 1;
    this.metricCount = this.table('hhea').readUInt16BE(34);
    this.glyphOfChar = readCharacterMap(this.table('cmap'));
  }

  has(char: string): boolean {
    return this.glyphOfChar.has(char.codePointAt(0) ?? 0);
  }

  outline(text: string, size: number, from = 0): TextOutline {
    const scale = size / this.unitsPerEm;
    let width = from;
    let path = '';
    for (const char of text) {
      const glyph = this.glyphOfChar.get(char.codePointAt(0) ?? 0);
      if (glyph === undefined) throw new Error(`the title font has no character "${char}"`);
      for (const contour of this.contours(glyph)) path += contourPath(contour, scale, width);
      width += this.advance(glyph) * scale;
    }
    return { path, width };
  }

  private table(name: string): Buffer {
    const table = this.tables.get(name);
    if (!table) throw new Error(`the font has no table "${name}"`);
    return table;
  }

  private advance(glyph: number): number {
    return this.table('hmtx').readUInt16BE(Math.min(glyph, this.metricCount - 1) * 4);
  }

  private contours(glyph: number): Point[][] {
    const loca = this.table('loca');
    const offset = (i: number) =>
      this.longOffsets ? loca.readUInt32BE(i * 4) : loca.readUInt16BE(i * 2) * 2;
    if (offset(glyph) === offset(glyph + 1)) return [];
    const data = this.table('glyf').subarray(offset(glyph), offset(glyph + 1));
    const count = data.readInt16BE(0);
    return count < 0 ? this.composite(data) : simpleContours(data, count);
  }

  /** A glyph made of others, such as a letter with an accent. Only shifted parts are read. */
  private composite(data: Buffer): Point[][] {
    const contours: Point[][] = [];
    let at = 10;
    for (let more = true; more; ) {
      const flags = data.readUInt16BE(at);
      const words = (flags & 1) !== 0;
      const dx = words ? data.readInt16BE(at + 4) : data.readInt8(at + 4);
      const dy = words ? data.readInt16BE(at + 6) : data.readInt8(at + 5);
      if (flags & 0xc8) throw new Error('the font scales parts of a glyph');
      for (const contour of this.contours(data.readUInt16BE(at + 2))) {
        contours.push(contour.map(({ x, y, on }) => ({ x: x + dx, y: y + dy, on })));
      }
      at += words ? 8 : 6;
      more = (flags & 0x20) !== 0;
    }
    return contours;
  }
}

function simpleContours(data: Buffer, count: number): Point[][] {
  const ends = Array.from({ length: count }, (_, i) => data.readUInt16BE(10 + i * 2));
  const total = (ends.at(-1) ?? -1) + 1;
  let at = 12 + count * 2 + data.readUInt16BE(10 + count * 2);
  const flags: number[] = [];
  while (flags.length < total) {
    const flag = data.readUInt8(at++);
    const repeats = flag & 8 ? data.readUInt8(at++) : 0;
    for (let i = 0; i <= repeats; i++) flags.push(flag);
  }
  const axis = (short: number, same: number) => {
    let value = 0;
    return flags.map((flag) => {
      if (flag & short) value += (flag & same ? 1 : -1) * data.readUInt8(at++);
      else if (!(flag & same)) {
        value += data.readInt16BE(at);
        at += 2;
      }
      return value;
    });
  };
  const xs = axis(2, 16);
  const ys = axis(4, 32);
  const points = flags.map((flag, i) => ({ x: xs[i] ?? 0, y: ys[i] ?? 0, on: (flag & 1) === 1 }));
  return ends.map((end, i) => points.slice((ends[i - 1] ?? -1) + 1, end + 1));
}

/** Quadratic curves: between two control points in a row lies an unwritten point of the line. */
function contourPath(contour: Point[], scale: number, shift: number): string {
  const write = (p: { x: number; y: number }) =>
    `${(p.x * scale + shift).toFixed(2)} ${(-p.y * scale).toFixed(2)}`;
  const middle = (a: Point, b: Point) => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2, on: true });
  const line = contour.flatMap((point, i) => {
    const next = contour[(i + 1) % contour.length] ?? point;
    return point.on || next.on ? [point] : [point, middle(point, next)];
  });
  const start = line.findIndex((point) => point.on);
  const ordered = [...line.slice(start), ...line.slice(0, start + 1)];
  return `${ordered.map((p, i) => `${i === 0 ? 'M' : !p.on ? 'Q' : ordered[i - 1]?.on ? 'L' : ' '}${write(p)}`).join('')}z`;
}

/** Character codes to glyphs, from the table's format 4. */
function readCharacterMap(cmap: Buffer): Map<number, number> {
  const map = new Map<number, number>();
  for (let i = 0; i < cmap.readUInt16BE(2); i++) {
    const table = cmap.subarray(cmap.readUInt32BE(8 + i * 8));
    if (table.readUInt16BE(0) !== 4) continue;
    const double = table.readUInt16BE(6);
    for (let at = 14; at < 14 + double; at += 2) {
      const last = table.readUInt16BE(at);
      const first = table.readUInt16BE(at + double + 2);
      const delta = table.readUInt16BE(at + double * 2 + 2);
      const rangeAt = at + double * 3 + 2;
      const range = table.readUInt16BE(rangeAt);
      for (let code = first; code <= last && code < 0xffff; code++) {
        const raw = range ? table.readUInt16BE(rangeAt + range + (code - first) * 2) : code;
        if (raw) map.set(code, (raw + delta) & 0xffff);
      }
    }
  }
  return map;
}
