/*
 * Builds a ranking row from the shared standing parts.
 */
import { rankItem } from '../../../../src/features/people/rank/rankItem';
import { row } from '../../kit';
import { standing } from '../../standing';

export default row({ size: [628, 108], with: rankItem }, standing);
