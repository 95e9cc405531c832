import { badge } from '../../kit';

export default badge('1');
