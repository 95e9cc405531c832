import { Component, register } from '../../engine';
import { Config } from '../Config';

/** Units to the right. */
const ROOM = 42;

/** Leaves room for the menu button, which mini-games have at the left. */
export class BesideMenu extends Component {
  override onLoad(): void {
    if (Config.IsXYX) this.node.x += ROOM;
  }
}

register({ BesideMenu });
