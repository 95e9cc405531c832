import { instantiate, type Node, type Prefab, stopTweens } from '../../../../engine';

/** The kinds of things on the map. `ICON` is a level not yet known to be normal or a boss. */
export const RiskItemType = { ICON_NORMAL: 0, ICON_BOSS: 1, PATH: 2, REWARD: 3, ICON: 4 } as const;
export type RiskItemType = (typeof RiskItemType)[keyof typeof RiskItemType];

/** The icons, stones and chests of the map. Those out of view are reused elsewhere. */
export class MapSprites {
  private readonly spare: Node[][] = [[], [], [], []];

  constructor(
    private readonly content: Node,
    /** By `RiskItemType`. */
    private readonly prefabs: readonly Prefab[],
  ) {}

  getPoolSpriteNode(kind: RiskItemType, z: number): Node {
    const prefab = this.prefabs[kind];
    const node = this.spare[kind]?.pop() ?? (prefab && instantiate(prefab));
    if (!node) throw new Error(`The map has no prefab of kind ${kind}`);
    node.z = z;
    node.scale = 1;
    this.content.addChild(node);
    return node;
  }

  putPoolSprite(kind: RiskItemType, node: Node): void {
    stopTweens(node);
    node.detach();
    this.spare[kind]?.push(node);
  }

  destroy(): void {
    for (const node of this.spare.flat()) node.destroy();
  }
}
