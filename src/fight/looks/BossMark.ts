import { Component, ProgressBar, register } from '../../../engine';
import { AttrVOCodeType } from '../../proto/codes';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import type { Monster } from '../types';

export const BOSS_MARK = 'fight/prefabs/bossMark';
/** In front of the numbers, which are on the same layer. */
const Z = 2;
/** Distance from the boss's picture: red faces need some space below the bar. */
const GAP = 5;

/** Shows from afar which monster is a boss, and how much health it has left. */
export class BossMark extends Component {
  static override readonly updateOrder: number = 4;

  private readonly bar = this.bind('life', ProgressBar);
  private boss: Monster | null = null;
  private most = 0;

  mark(boss: Monster): void {
    this.boss = boss;
    this.most = Number(boss.getAllSubAttr(AttrVOCodeType.HP_MAX));
    this.node.z = Z;
    this.update();
  }

  /** The boss's remaining health, as a fraction. */
  get progress(): number {
    return this.bar.progress;
  }

  showLife(hp: number): void {
    this.most = Math.max(this.most, hp);
    this.bar.progress = this.most > 0 ? hp / this.most : 0;
  }

  override update(): void {
    if (!this.boss) return;
    const { node, rootSprite, seenX, seenY } = this.boss;
    const top = (rootSprite.frame?.trimmedHeight ?? 0) / 2 + GAP;
    this.node.scale = node.scaleX;
    this.node.opacity = node.opacity;
    this.node.setPosition(seenX, seenY + top * node.scaleY);
  }

  unuse(): void {
    this.boss = null;
    this.node.z = 0;
  }
}

/** Gives a boss its mark; `ready` isn't called if the boss has left by then. */
export function markBoss(boss: Monster, ready: (mark: BossMark) => void): void {
  const layer = assetsMgr.getMapNode()?.topNode;
  const { life } = boss.node;
  if (!layer) return;
  prefabPool.get(BOSS_MARK, layer, BossMark, (_error, mark) => {
    if (!mark) return;
    if (boss.node.life !== life) {
      prefabPool.put(BossMark, mark);
      return;
    }
    mark.mark(boss);
    ready(mark);
  });
}

register({ BossMark });
