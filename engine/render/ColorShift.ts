/*
 * Recolours pictures inside a pixi.js batch by giving each vertex a packed shift next to its
 * position, texture coordinates and colour. `colorShift` packs hue, saturation, lightness and a
 * grey switch into one word, `pack` writes that word into the vertices, and the fragment shader
 * unpacks it. Since the shift travels with the vertices and not in a uniform, differently coloured
 * pictures can share a draw call. The packing and the shader's decoding must be changed together.
 */
import {
  type BatchableMeshElement,
  type BatchableQuadElement,
  Batcher,
  type BatcherOptions,
  Buffer,
  BufferUsage,
  colorBitGl,
  compileHighShaderGlProgram,
  ExtensionType,
  extensions,
  Geometry,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  roundPixelsBitGl,
  Shader,
} from 'pixi.js';
import type { Part } from './Part';

/** Rotates the hue and shifts saturation and lightness, or removes all colour; packed into the vertices. */
const shiftBit = {
  name: 'color-shift',
  vertex: {
    header: 'in vec4 aShift; out vec4 vShift;',
    main: 'vShift = aShift;',
  },
  fragment: {
    header: `
      in vec4 vShift;

      vec3 shiftColor(vec3 color) {
        float grey = dot(color, vec3(0.299, 0.587, 0.114));
        float angle = vShift.x * 6.2831853;
        vec3 axis = vec3(0.57735);
        vec3 turned = color * cos(angle) + cross(axis, color) * sin(angle)
          + axis * dot(axis, color) * (1.0 - cos(angle));
        float saturation = (vShift.y * 255.0 - 128.0) / 127.0;
        float lightness = (vShift.z * 255.0 - 128.0) / 127.0;
        vec3 shifted = mix(vec3(grey), turned, (1.0 + saturation) * (1.0 - vShift.w));
        shifted = lightness > 0.0
          ? mix(shifted, vec3(1.0), lightness)
          : shifted * (1.0 + lightness);
        return clamp(shifted, 0.0, 1.0);
      }
    `,
    end: `
      if (finalColor.a > 0.0) {
        finalColor.rgb = shiftColor(finalColor.rgb / finalColor.a) * finalColor.a;
      }
    `,
  },
};

/**
 * 32-bit words per vertex: two each for position and texture coordinates, one each for colour,
 * texture with rounding, and shift. The offsets in the geometry and the writes in `pack` must
 * agree with this.
 */
const WORDS = 7;

class ShiftGeometry extends Geometry {
  constructor() {
    const usage = BufferUsage.VERTEX | BufferUsage.COPY_DST;
    const buffer = new Buffer({ data: new Float32Array(1), usage, shrinkToFit: false });
    const stride = WORDS * 4;
    super({
      attributes: {
        aPosition: { buffer, format: 'float32x2', stride, offset: 0 },
        aUV: { buffer, format: 'float32x2', stride, offset: 8 },
        aColor: { buffer, format: 'unorm8x4', stride, offset: 16 },
        aTextureIdAndRound: { buffer, format: 'uint16x2', stride, offset: 20 },
        aShift: { buffer, format: 'unorm8x4', stride, offset: 24 },
      },
      indexBuffer: new Buffer({
        data: new Uint32Array(1),
        usage: BufferUsage.INDEX | BufferUsage.COPY_DST,
        shrinkToFit: false,
      }),
    });
  }
}

/**
 * Made by the first batcher and reused by later ones, so the shader is compiled for the first
 * one's `maxTextures`.
 */
let shader: Shader | undefined;

function makeShader(maxTextures: number): Shader {
  return new Shader({
    glProgram: compileHighShaderGlProgram({
      name: 'shift',
      bits: [colorBitGl, generateTextureBatchBitGl(maxTextures), shiftBit, roundPixelsBitGl],
    }),
    resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
  });
}

/** Draws grey and recoloured pictures without a filter, so that many of them share a draw call. */
class ShiftBatcher extends Batcher {
  /**
   * pixi.js picks the batcher by this name, which elements give as their `batcherName`.
   */
  static readonly extension = { type: [ExtensionType.Batcher], name: 'shift' } as const;
  override name = 'shift';
  protected override vertexSize = WORDS;
  override geometry = new ShiftGeometry();
  override shader: Shader;

  constructor(options: BatcherOptions) {
    super(options);
    shader ??= makeShader(options.maxTextures);
    this.shader = shader;
  }

  override packQuadAttributes(
    element: BatchableQuadElement,
    floats: Float32Array,
    words: Uint32Array,
    index: number,
    textureId: number,
  ): void {
    const part = element as unknown as Part;
    const { minX, minY, maxX, maxY } = element.bounds;
    const { x0, y0, x1, y1, x2, y2, x3, y3 } = element.texture.uvs;
    // The corners go round the rectangle from (minX, minY), in the same order as the texture's
    // coordinates.
    const positions = [minX, minY, maxX, minY, maxX, maxY, minX, maxY];
    pack(part, positions, [x0, y0, x1, y1, x2, y2, x3, y3], floats, words, index, textureId);
  }

  override packAttributes(
    element: BatchableMeshElement,
    floats: Float32Array,
    words: Uint32Array,
    index: number,
    textureId: number,
  ): void {
    const part = element as unknown as Part;
    pack(part, part.positions, part.uvs, floats, words, index, textureId);
  }
}

/**
 * `floats` and `words` must be views of the same memory, because one index runs through both. Each
 * point takes seven words, so a quad fills 28 from `start` on.
 */
function pack(
  part: Part,
  positions: number[],
  uvs: number[],
  floats: Float32Array,
  words: Uint32Array,
  start: number,
  textureId: number,
): void {
  const { a, b, c, d, tx, ty } = part.transform;
  const { color, shift } = part;
  let index = start;
  for (let i = 0; i < positions.length; i += 2) {
    const x = positions[i] as number;
    const y = positions[i + 1] as number;
    floats[index++] = a * x + c * y + tx;
    floats[index++] = b * x + d * y + ty;
    floats[index++] = uvs[i] as number;
    floats[index++] = uvs[i + 1] as number;
    words[index++] = color;
    // Texture 3 with rounding on gives 3 * 65536 + 1 = 196609; the shader reads the two halves as
    // separate numbers.
    words[index++] = (textureId << 16) | part.roundPixels;
    words[index++] = shift;
  }
}

extensions.add(ShiftBatcher);

/**
 * Maps -1, 0 and 1 to 1, 128 and 255, clamping what lies beyond. The shader subtracts 128 and
 * divides by 127, so 0 comes back exactly and changes nothing.
 */
const byte = (value: number) => Math.round(Math.min(1, Math.max(-1, value)) * 127) + 128;

/** Hue in degrees; saturation and lightness -1 to 1. */
export function colorShift(hue: number, saturation: number, lightness: number): number {
  // Subtracting the floor wraps the hue into one turn: -90 degrees becomes 0.75 and is stored as
  // 191.
  const turn = Math.round((hue / 360 - Math.floor(hue / 360)) * 255);
  return turn | (byte(saturation) << 8) | (byte(lightness) << 16);
}

/**
 * The top byte, 0 in other shifts, is the grey switch: at 255 the shader's saturation factor
 * becomes 0. The `|` makes the number negative, but a Uint32Array stores the same bits.
 */
export const GREY_SHIFT = colorShift(0, 0, 0) | 0xff000000;
