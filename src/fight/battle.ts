import { QuadTree } from '../util/QuadTree';
import { assetsMgr, fightProtoMgr } from '.';
import { join } from './join';
import * as manager from './manager';
import * as messages from './messages';

/** The battle's code, which comes with the prefab of a map. Nobody else imports this. */
join(assetsMgr, manager);
join(fightProtoMgr, messages);

// The tree holds units alone.
Object.assign(QuadTree, {
  getQuadIndex: manager.quadTreeIndex,
  getNodeIndices: manager.getQuadNodeIndcies,
  checkNodeCollider: manager.checkNodeCollider,
  getNodeChanged: manager.quadTreeChanged,
  reflectQuadTree: manager.reflectQuadTree,
});
