import { node } from '../../kit';
import { glint } from '../../plantPage';

/** Lies over a plant in the library that can level up. */
export default node({}, { glint: glint() });
