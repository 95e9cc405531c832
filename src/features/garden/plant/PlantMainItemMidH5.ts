/*
 * Shows a plant's level progress on a bar with an arrow, and marks plants that the model flags as
 * new.
 */
import { Component, ProgressBar, register, Sprite } from '../../../../engine';
import { type LevelProgress, showProgress } from './LevelProgress';
import type { PlantCard } from './PlantItem';
import { PlantModel } from './PlantModel';

/** The bar and the marks on an owned plant in the library. */
export class PlantMainItemMidH5 extends Component {
  readonly new = this.bind('new');
  readonly expBar = this.bind('expBar', ProgressBar);
  readonly arrow = this.bind('arrow', Sprite);

  bindArgs({ group }: PlantCard, progress: LevelProgress): void {
    // A missing or zero group, or one without a plant in the model, hides the mark, so a reused
    // cell doesn't keep the previous plant's.
    this.new.active = !!group && !!PlantModel.getPlant(group)?.new;
    showProgress(progress, this.expBar, this.arrow);
  }
}

register({ PlantMainItemMidH5 });
