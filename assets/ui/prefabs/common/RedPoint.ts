/*
 * Makes a count that shows 1 available as a prefab.
 */
import { count } from '../../kit';

export default count('1');
