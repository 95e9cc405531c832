import { flash } from '../../plantPage';

/** Lies over a plant in the library that can level up. */
export default flash([128, 182]);
