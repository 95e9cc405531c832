/*
 * A caption near the bottom of a cell-sized node.
 */
import { label, node } from '../../kit';

export default node({ size: [128, 150] }, { label: label(22, { at: [0, -58], width: 116 }) });
