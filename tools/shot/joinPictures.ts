/*
 * Shrinks the pictures, places them in rows from left to right, and writes them with their
 * captions as one image. The first picture sets the size of every cell, so the pictures should
 * share one size.
 */
import sharp from 'sharp';

const COLUMNS = 6;
const GAP = 8;
const CAPTION = 28;
/** The maximum width of each picture. */
const WIDTH = 300;

const caption = (text: string, width: number) =>
  Buffer.from(
    `<svg width="${width}" height="${CAPTION}"><text x="4" y="21" font-family="sans-serif"
      font-size="20" fill="white">${text}</text></svg>`,
  );

/** Joins all pictures of a series on one sheet, each below its name. */
export async function joinPictures(
  pictures: readonly { name: string; image: Buffer }[],
  path: string,
): Promise<void> {
  const small = await Promise.all(
    pictures.map(({ image }) =>
      sharp(image)
        .resize({ width: WIDTH, withoutEnlargement: true })
        .toBuffer({ resolveWithObject: true }),
    ),
  );
  const { width = 0, height = 0 } = small[0]?.info ?? {};
  const columns = Math.min(COLUMNS, small.length);
  const parts = small.flatMap(({ data }, i) => {
    // At 300x533, the picture with index 7 is in column 1 of row 1: left is 8 + 308 = 316, top is
    // 8 + 569 = 577, and the picture itself starts 28 lower, at 605.
    const left = GAP + (i % columns) * (width + GAP);
    const top = GAP + Math.floor(i / columns) * (height + CAPTION + GAP);
    const input = caption(pictures[i]?.name ?? '', width);
    return [
      { input, left, top },
      { input: data, left, top: top + CAPTION },
    ];
  });
  await sharp({
    create: {
      width: GAP + columns * (width + GAP),
      height: GAP + Math.ceil(small.length / columns) * (height + CAPTION + GAP),
      channels: 3,
      background: '#222',
    },
  })
    .composite(parts)
    .toFile(path);
}
