import { count } from '../../kit';

/** Says that something can be improved. */
export default count('1');
