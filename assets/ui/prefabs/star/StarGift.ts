/*
 * Builds a scrolling single-column list for `StarGiftView`, with rows made from the `StarGiftItem`
 * prefab.
 */
import { asset, call, ref, ScrollView, use } from '../../../../engine';
import { StarGiftView } from '../../../../src/features/market/star/StarGiftView';
import { ListView2 } from '../../../../src/ui/lists/ListView2';
import { node, scroll } from '../../kit';

/**
 * The scroll view and the render method are found by name, so the key `listView` below and the
 * method `_renderHandler` can't be renamed alone.
 */
const rows = use(ListView2, {
  scrollView: ref('listView', ScrollView),
  _prefab: asset('prefab', 'ui/prefabs/star/StarGiftItem'),
  renderHandler: call('_renderHandler'),
  column: 1,
  spacingY: 16,
});

export default node(
  { size: [588, 520], with: StarGiftView },
  { listView: scroll({ size: [588, 520], with: rows }, { content: {} }) },
);
