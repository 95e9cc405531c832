/*
 * Builds the pictures as soon as it is loaded and prints the result.
 */
import { buildPictures } from './buildPictures';

const start = performance.now();
const { total, rendered } = await buildPictures();
console.log(`${total} pictures, ${rendered} rendered, ${Math.round(performance.now() - start)} ms`);
