import { Component, register } from '../../../engine';

/** A life. */
export class FightHpItem extends Component {
  _isGray = false;

  setGray(gray: boolean): void {
    this._isGray = gray;
  }

  unuse(): void {
    this.setGray(false);
  }
}

register({ FightHpItem });
