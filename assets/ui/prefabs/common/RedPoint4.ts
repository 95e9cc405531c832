import { count } from '../../kit';

/** Wide enough for a word. */
export default count('', { size: [60, 28] });
