import { ArenaTipsView } from '../../../../src/features/events/arena/ArenaTipsView';
import { column } from '../../kit';

export default column(
  { width: 580, with: ArenaTipsView },
  { content: column({ width: 580, gap: 14 }) },
);
