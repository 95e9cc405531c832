import { Component, register } from '../../engine';
import { Config } from '../Config';

/** In units. */
const ROOM = 42;

/** Moves its node to the right, as mini-games have a menu button on the left. */
export class BesideMenu extends Component {
  override onLoad(): void {
    if (Config.IsXYX) this.node.x += ROOM;
  }
}

register({ BesideMenu });
