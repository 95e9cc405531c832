import { badge } from '../../kit';

/** Says that something can be improved. */
export default badge('1');
