/*
 * An otherwise empty cell whose component receives the PlantLockTop prefab for its upper layer.
 */
import { asset, use } from '../../../../engine';
import { PlantLockItemH5 } from '../../../../src/features/garden/plant/PlantLockItemH5';
import { node } from '../../kit';

export default node({
  size: [128, 150],
  with: use(PlantLockItemH5, { topPrefab: asset('prefab', 'ui/prefabs/plant/PlantLockTop') }),
});
