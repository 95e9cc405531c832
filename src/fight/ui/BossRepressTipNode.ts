import { Component, register } from '../../../engine';

/** Says in co-op whether the own cards are stronger than the round's boss. */
export class BossRepressTipNode extends Component {
  /** Shown when they are, and when they aren't. */
  protected readonly good = this.bind('good');
  protected readonly bad = this.bind('bad');
}

register({ BossRepressTipNode });
