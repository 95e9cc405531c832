import { buildPictures } from './pictures/buildPictures';

/** Builds the pictures alone and says what it did. */
export default async function pictures(): Promise<void> {
  const start = performance.now();
  const { total, rendered } = await buildPictures();
  const time = Math.round(performance.now() - start);
  console.log(`${total} pictures, ${rendered} rendered, ${time} ms`);
}
