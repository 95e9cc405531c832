import { node, title } from '../../kit';

export default node({ size: [128, 170] }, { label: title(20, { at: [0, -58], width: 116 }) });
