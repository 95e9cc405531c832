import { Component, register } from '../../engine';
import { Config } from '../Config';

/** Leaves room at the right for the menu button. In mini-games that one stands at the left. */
export class BesideMenu extends Component {
  override onLoad(): void {
    if (Config.IsXYX) this.node.x = -this.node.x;
  }
}

register({ BesideMenu });
