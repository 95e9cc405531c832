import { node } from '../../kit';
import { glint } from '../../plantPage';

/** Covers a plant in the library that can level up. */
export default node({}, { glint: glint() });
