import { register } from '../../../engine';
import { MapDuoNode } from './MapDuoNode';

/** The map of two opponents. */
export class MapPVPNode extends MapDuoNode {
  _bossId = Number.NaN;

  /** Asks whether the player gives up. */
  surrender(): void {}
}

register({ MapPVPNode });
