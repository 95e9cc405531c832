import { Component, register } from '../../../../engine';
import { gameUtil } from '../../../util/gameUtil';

/** The game's name. Its children are named after their language. */
export class GameLogo extends Component {
  override onLoad(): void {
    const { children } = this.node;
    const own = children.find(({ name }) => name === gameUtil.LANGUAGE) ?? children[0];
    for (const name of children) name.active = name === own;
  }
}

register({ GameLogo });
