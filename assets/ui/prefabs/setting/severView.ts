/*
 * Builds the server list: a scrolling column that starts empty, with SeverListView given the row
 * prefab to fill it.
 */
import { Prefab, use } from '../../../../engine';
import { SeverItem } from '../../../../src/features/start/login/SeverItem';
import { SeverListView } from '../../../../src/features/start/login/SeverListView';
import { column, label, node, row, scroll } from '../../kit';

const width = 540;

/**
 * The prefab is built in place, so it needs no asset path. Its label leaves 30 free at either side
 * of the row.
 */
const severItem = new Prefab(
  'severItem',
  row({ size: [width, 84], with: SeverItem }, { label: label(28, { width: width - 60 }) }),
);

export default node(
  { size: [width, 560], with: use(SeverListView, { severItem }) },
  { list: scroll({ size: [width, 560] }, { content: column({ gap: 12, width }) }) },
);
