import { Component, Label, register } from '../../../../engine';
import type { LevelProgress } from './LevelProgress';

/** The texts on an owned plant in the library. */
export class PlantMainItemTopH5 extends Component {
  readonly progress = this.bind('progress', Label);
  readonly lev = this.bind('lev', Label);

  bindArgs({ level, cards }: LevelProgress): void {
    this.lev.text = level;
    this.progress.text = cards;
  }
}

register({ PlantMainItemTopH5 });
