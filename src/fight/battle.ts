import { QuadTree } from '../util/QuadTree';
import { assetsMgr, fightProtoMgr } from '.';
import { join } from './join';
import * as manager from './manager';
import * as messages from './messages';

/** The battle code, loaded along with the prefab of a map. Nothing else may import this module. */
join(assetsMgr, manager);
join(fightProtoMgr, messages);

// The tree contains only units.
Object.assign(QuadTree, {
  getQuadIndex: manager.quadTreeIndex,
  getNodeIndices: manager.getQuadNodeIndcies,
  checkNodeCollider: manager.checkNodeCollider,
  getNodeChanged: manager.quadTreeChanged,
  reflectQuadTree: manager.reflectQuadTree,
});
