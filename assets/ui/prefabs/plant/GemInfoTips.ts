/*
 * Scrolls a column of entries that starts empty and is filled at run time.
 */
import { GemInfoTipsView } from '../../../../src/features/garden/gem/GemInfoTipsView';
import { column, node, scroll } from '../../kit';

export default node(
  { size: [560, 860], with: GemInfoTipsView },
  { list: scroll({ size: [580, 860] }, { layout: column({ width: 580, gap: 12, padding: 6 }) }) },
);
