import {
  ClipEvent,
  type ClipPlayer,
  Component,
  isValid,
  register,
  stopTweens,
  tween,
  Vec2,
} from '../../../../engine';
import { animationPool } from '../../../util/AnimationPool';
import { gameUtil } from '../../../util/gameUtil';

const TUFTS = 9;
const CHANCE = 0.2;
/** How far from the middle the tufts grow. */
const SPREAD = 30;
const MIDDLE = new Vec2(0, 0);
const LATER = 100;

/** Tufts of grass that pop up during a search. */
export class MatchGrass extends Component {
  private readonly grass: ClipPlayer[] = [];
  /** Tufts that are growing or about to. */
  private readonly busy = new Set<ClipPlayer>();

  /** Creates the tufts, one per frame. */
  initGrass(): void {
    if (this.grass.length >= TUFTS) return;
    animationPool.getAndPlay('anim', 2001, 'play', null, this.node, null, (player, isError) => {
      if (isError || !isValid(this)) return;
      player.node.opacity = 0;
      this.grass.push(player);
      gameUtil.addPriorityLaterCallback(LATER, this.initGrass, this);
    });
  }

  /** Starts some tufts, from the front of the list. One still playing holds up those behind it. */
  randomGrass(): void {
    let next = 0;
    for (let tries = 0; tries < this.grass.length; tries++) {
      const tuft = this.grass[next];
      if (!tuft) break;
      if (this.busy.has(tuft) || Math.random() >= CHANCE) continue;
      next++;
      this.busy.add(tuft);
      tween(this.node)
        .wait(Math.random())
        .call(() => this.pop(tuft))
        .start();
    }
    this.scheduleOnce(this.pass, gameUtil.randomFloat(1, 6));
  }

  stop(): void {
    this.unscheduleAll();
    stopTweens(this.node);
  }

  private readonly pass = (): void => this.randomGrass();

  private pop(tuft: ClipPlayer): void {
    const { node } = tuft;
    stopTweens(node);
    node.opacity = 255;
    node.position = gameUtil.randomVec2(MIDDLE, SPREAD);
    node.once(ClipEvent.FINISHED, () => {
      this.busy.delete(tuft);
      tween(node).wait(gameUtil.randomFloat(1, 3)).to(0.3, { opacity: 0 }).start();
    });
    tuft.play('play');
  }
}

register({ MatchGrass });
