import { asset, use } from '../../../../engine';
import { PlantLockItemH5 } from '../../../../src/features/garden/plant/PlantLockItemH5';
import { plate } from '../../kit';

export default plate('cell', {
  size: [128, 170],
  with: use(PlantLockItemH5, { topPrefab: asset('prefab', 'ui/prefabs/plant/PlantLockTop') }),
});
