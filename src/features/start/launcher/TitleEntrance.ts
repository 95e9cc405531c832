import { Component, type Node, register, tween } from '../../../../engine';

/** When the initial cover becomes transparent enough to see the garden. */
const START = 0.3;
const DROP = 500;
const PLANT_AFTER_PLANT = 0.08;

/** The game's name drops in, and the plants pop up one after the other. */
export class TitleEntrance extends Component {
  private readonly logo = this.bind('logo');
  private readonly plants = this.bind('plants');

  override onLoad(): void {
    const { logo, plants } = this;
    logo.y = DROP;
    tween(logo)
      .wait(START)
      .to(0.2, { y: 0 }, 'sineIn')
      .to(0.08, { y: 26 }, 'sineOut')
      .to(0.07, { y: 0 }, 'sineIn')
      .start();
    for (const [i, plant] of plants.children.entries()) popUp(plant, START + i * PLANT_AFTER_PLANT);
  }
}

function popUp(plant: Node, after: number): void {
  const { scaleX, scaleY } = plant;
  plant.setScale(0, 0);
  tween(plant)
    .wait(after)
    .to(0.15, { scaleX: scaleX * 0.9, scaleY: scaleY * 1.12 }, 'sineOut')
    .to(0.1, { scaleX, scaleY })
    .start();
}

register({ TitleEntrance });
