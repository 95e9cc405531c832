import { sprite } from '../../kit';

/** A dot without a number, for small places. */
export default sprite('ui/frame/badge', { size: [26, 26] });
