import { count } from '../../kit';

/** Shows that something can be improved. */
export default count('1');
