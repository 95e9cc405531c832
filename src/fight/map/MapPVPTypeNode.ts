import { register } from '../../../engine';
import type { MonsterCountFlag } from '../ui/MonsterCountFlag';
import { MapGridTypeNode } from './MapGridTypeNode';

/** A side with hearts, and a flag for each monster. */
export class MapPVPTypeNode extends MapGridTypeNode {
  protected readonly extRootNode = this.bind('extRootNode');
  protected readonly hpBgNode = this.bind('hpBgNode');
  readonly _monsterFlags: MonsterCountFlag[] = [];

  addMonsterFlag(_from: number, _to: number): void {}
}

register({ MapPVPTypeNode });
