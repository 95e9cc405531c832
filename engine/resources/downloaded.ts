import { clock } from '../core/clock';
import { Texture } from '../visual/Frame';

/** Signatures of the picture formats that a browser can decode. */
const PICTURES = [/^\x89PNG/, /^\xff\xd8\xff/, /^GIF8/, /^RIFF.{4}WEBP/s];

/** Addresses may have no extension, so the type is detected from the content. */
export function readDownloaded(
  address: string,
  bytes: Uint8Array,
  fail: (cause: unknown) => void,
  done: (asset: unknown) => void,
): void {
  const head = String.fromCharCode(...bytes.subarray(0, 12));
  if (PICTURES.some((start) => start.test(head))) {
    readPicture(address, bytes, fail, done);
    return;
  }
  let asset: unknown;
  try {
    const text = new TextDecoder().decode(bytes);
    asset = /\.json(\?|$)/.test(address) ? JSON.parse(text) : text;
  } catch (error) {
    fail(error);
    return;
  }
  done(asset);
}

function readPicture(
  address: string,
  bytes: Uint8Array,
  fail: (cause: unknown) => void,
  done: (asset: unknown) => void,
): void {
  if (typeof createImageBitmap === 'undefined') {
    // Without a decoder only the size matters, and only PNG has it at a fixed offset.
    const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
    const png = bytes[0] === 0x89 && bytes.length >= 24;
    done(new Texture(address, png ? view.getUint32(16) : 0, png ? view.getUint32(20) : 0));
    return;
  }
  createImageBitmap(new Blob([bytes as Uint8Array<ArrayBuffer>])).then(
    (image) => clock.between(() => done(new Texture(address, image.width, image.height, 1, image))),
    (error: unknown) => clock.between(() => fail(error)),
  );
}
