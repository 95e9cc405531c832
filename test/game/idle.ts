import type { Node } from '../../engine';
import type { Game } from './Game';

/** More of one kind than any battle leaves behind. */
const MOST = 100;

/** What the pools contain. */
interface Objects {
  _poolDic: Map<number, Set<object>>;
}
interface Nodes {
  _nodePool: { pools: Map<string, { nodes: Node[] }> };
}
interface Records {
  _pool: Map<string, object[]>;
}

/** Everything that battles keep for reuse, by kind. */
function idleThings({ modules }: Game): [kind: string, idle: Iterable<object>][] {
  const { assetsMgr, pool, PoolType, protoRegister, QuadTree } = modules;
  const nodePools = [modules.animationPool, modules.prefabPool] as unknown as Nodes[];
  return [
    ...[...(pool as unknown as Objects)._poolDic].map(([kind, idle]): [string, Set<object>] => [
      PoolType[kind] ?? '',
      idle,
    ]),
    ...nodePools.flatMap(({ _nodePool: { pools } }) =>
      [...pools].map(([name, { nodes }]): [string, Node[]] => [name, nodes]),
    ),
    ...(protoRegister as unknown as Records)._pool,
    ...Object.entries(assetsMgr._screenEffectPool),
    ...Object.entries(assetsMgr._riskPoolNodes),
    ['QuadTree', QuadTree._pool],
  ];
}

/**
 * Pools may keep what was created, but mustn't grow from battle to battle, or contain anything
 * twice or in use.
 */
export function checkPools(game: Game): void {
  for (const [kind, things] of idleThings(game)) {
    const idle = [...things];
    const twice = idle.length - new Set(idle).size;
    const inUse = idle.filter((each) => (each as Partial<Node>).parent).length;
    if (idle.length > MOST || twice > 0 || inUse > 0) {
      throw new Error(`${idle.length} idle ${kind}, ${twice} twice, ${inUse} in use`);
    }
  }
}
