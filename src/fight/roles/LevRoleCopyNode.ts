import { Component, register } from '../../../engine';

/** The copy of a card that flies to the other side when both play the same deck. */
export class LevRoleCopyNode extends Component {
  /** Starts the flight; false when there is nothing to show, and the node may go. */
  setShow(_bid: number, _x: number, _y: number): boolean {
    return false;
  }
}

register({ LevRoleCopyNode });
