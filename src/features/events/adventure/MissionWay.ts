/*
 * Moves a mission's plants along a path by the share of its time that has passed. `show` sets up
 * the scene for the current state and, while the plants are away, runs `walk` every second.
 * `setOut` and `welcome` only add a short animation on top, so they have to follow a `show` that
 * has made the right plants active. Walkers are pooled and reused across missions.
 */
import { Component, type Node, register, Sprite, stopTweens, tween } from '../../../../engine';
import { copyCell } from '../../../ui/copyCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { ServerTime } from '../../../util/ServerTime';
import { AdventureTaskState, type Mission } from './AdventureModel';

const GROUNDS = 3;
/** From the house to the reward. */
const [START, END] = [-110, 110];
/**
 * The distance between two plants on the path.
 */
const STEP = 54;
const BOB = { units: 6, seconds: 0.25 };
/** Where the first plant waits below the path, and the distance to the next one. */
const PLACES = { x: -230, y: -128, pitch: 100 };
const HOP = 30;

/** The path of a mission, with its plants at their current positions. */
export class MissionWay extends Component {
  private readonly ground = this.bind('ground', Sprite);
  private readonly walker = this.bind('walker');
  private readonly walkers: Node[] = [];
  private mission: Mission | null = null;

  show(mission: Mission): void {
    const { task_id, task_state, plant_list } = mission;
    this.mission = mission;
    // Tasks take the three grounds in turn: 1, 2 and 3 get way1 to way3, and 4 gets way1 again.
    EDataUtil.setSpriteFrame(this.ground, `ui/atlas/task/way${((task_id - 1) % GROUNDS) + 1}`);
    const isAway = task_state === AdventureTaskState.NoEnd;
    const plants = isAway || task_state === AdventureTaskState.End ? plant_list : [];
    while (this.walkers.length < plants.length) this.walkers.push(copyCell(this.walker));
    for (const [i, node] of this.walkers.entries()) {
      const plant = plants[i];
      node.active = !!plant;
      // Bobbing moves by relative steps, so one stopped halfway leaves the plant off the path. The
      // y is therefore set back before any new bobbing starts.
      stopTweens(node);
      node.y = this.walker.y;
      const picture = node.getComponent(Sprite);
      if (plant && picture) EDataUtil.setPlantSpriteFrame(picture, plant);
      if (plant && isAway) bob(node);
    }
    // Removed first so that repeated calls don't leave the timer running for a mission that has
    // ended. The direct call then places the plants without waiting a second.
    this.unschedule(this.walk);
    if (isAway) this.schedule(this.walk, 1);
    this.walk();
  }

  /** The plants hop onto the path, one after the other. */
  setOut(): void {
    for (const [i, node] of this.present().entries()) {
      stopTweens(node);
      // Each plant starts 0.1 seconds after the one before it and lands where `walk` puts it when
      // no time has passed.
      node.setPosition(PLACES.x + PLACES.pitch * i, PLACES.y);
      tween(node)
        .wait(0.1 * i)
        .to(0.3, { x: START + STEP * i, y: this.walker.y }, 'cubicOut')
        .call(() => bob(node))
        .start();
    }
  }

  /** The plants celebrate their return. */
  welcome(): void {
    for (const node of this.present()) {
      tween(node).by(0.15, { y: HOP }, 'sineOut').by(0.15, { y: -HOP }, 'sineIn').start();
    }
  }

  private present(): Node[] {
    return this.walkers.filter(({ active }) => active);
  }

  /** Plants that are back stand before their house. */
  private readonly walk = (): void => {
    const { task_state = 0, time = 0, total_time = 1 } = this.mission ?? {};
    const left = task_state === AdventureTaskState.NoEnd ? time - ServerTime.now : total_time;
    // With 25 of 100 seconds left the share is 0.75, so the first plant stands at -110 + 220 *
    // 0.75 = 55 and the next at 109. The limits hold if the clock runs past the end. For plants
    // that are back, `left` equals the total, which gives 0 and the start.
    const share = 1 - Math.min(Math.max(left / total_time, 0), 1);
    for (const [i, node] of this.walkers.entries())
      node.x = START + (END - START) * share + STEP * i;
  };
}

/**
 * Goes up 6 and down 6 in half a second, so a repeat ends at the height where it began.
 */
function bob(node: Node): void {
  const { units, seconds } = BOB;
  const hop = tween(node).by(seconds, { y: units }).by(seconds, { y: -units });
  tween(node).repeat(hop).start();
}

register({ MissionWay });
