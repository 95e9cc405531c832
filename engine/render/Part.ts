import type { Batch, Batcher, BoundsData, Texture } from 'pixi.js';
import type { NodeView } from './NodeView';

/** A position along one axis, and the matching texture coordinate (0 to 1). */
export type Cut = readonly [place: number, uv: number];

const ROOM = 64;
let quadIndices = indicesFor(ROOM);

function indicesFor(quads: number): Uint16Array {
  const indices = new Uint16Array(quads * 6);
  for (let i = 0; i < quads; i++) {
    const corner = i * 4;
    indices.set([corner, corner + 1, corner + 2, corner, corner + 2, corner + 3], i * 6);
  }
  return indices;
}

/**
 * A picture of a node, in the form that pixi.js batches into draw calls: a single rectangle, or
 * several from the same texture page. Positions are in the node's own coordinates, y down.
 */
export class Part {
  batcherName = 'default';
  readonly topology = 'triangle-list' as const;
  packAsQuad = true;
  attributeSize = 4;
  indexSize = 6;
  readonly attributeOffset = 0;
  readonly indexOffset = 0;
  /** 1 = corners snap to whole screen pixels. */
  roundPixels = 0;
  readonly bounds: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  positions: number[] = [];
  uvs: number[] = [];
  /** 0xBBGGRR */
  tint = 0xffffff;
  /** Colour shift, for the batcher named "shift". */
  shift = 0;

  private readonly batched = { name: '', size: 0 };

  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  // Set by pixi.js when the part is drawn.
  _batcher = null as unknown as Batcher;
  _batch = null as unknown as Batch;

  readonly transform;

  constructor(
    private readonly view: NodeView,
    public texture: Texture,
  ) {
    this.transform = view.groupTransform;
  }

  get color(): number {
    return (this.view.groupColorAlpha & 0xff000000) | this.tint;
  }

  get blendMode() {
    return this.view.groupBlendMode;
  }

  get indices(): Uint16Array {
    return quadIndices;
  }

  setRectangle(minX: number, minY: number, maxX: number, maxY: number): void {
    const { bounds } = this;
    bounds.minX = minX;
    bounds.minY = minY;
    bounds.maxX = maxX;
    bounds.maxY = maxY;
    this.packAsQuad = true;
    this.setQuads(1);
  }

  /** One rectangle for each cell of a grid, each with its own texture coordinates. */
  setGrid(columns: readonly Cut[], rows: readonly Cut[]): void {
    const { positions, uvs } = this;
    positions.length = 0;
    uvs.length = 0;
    for (let row = 1; row < rows.length; row++) {
      const [top, v0] = rows[row - 1] as Cut;
      const [bottom, v1] = rows[row] as Cut;
      if (top === bottom) continue;
      for (let column = 1; column < columns.length; column++) {
        const [left, u0] = columns[column - 1] as Cut;
        const [right, u1] = columns[column] as Cut;
        if (left === right) continue;
        positions.push(left, top, right, top, right, bottom, left, bottom);
        uvs.push(u0, v0, u1, v0, u1, v1, u0, v1);
      }
    }
    this.packAsQuad = false;
    this.setQuads(positions.length / 8);
  }

  /** Whether the batch that holds this part can keep it as it is now. */
  fitsBatch(): boolean {
    return (
      this._batch !== null &&
      this.batched.name === this.batcherName &&
      this.batched.size === this.attributeSize &&
      this._batcher.checkAndUpdateTexture(this, this.texture)
    );
  }

  /** Called when the part has just been put into a batch. */
  noteBatch(): void {
    this.batched.name = this.batcherName;
    this.batched.size = this.attributeSize;
  }

  private setQuads(count: number): void {
    this.attributeSize = count * 4;
    this.indexSize = count * 6;
    if (this.indexSize > quadIndices.length) quadIndices = indicesFor(count * 2);
  }
}
