import { Component, type Node, register, stopTweens, tween } from '../../../../engine';
import { Moments } from '../../../ui/components/Moments';
import { Sparks } from '../../../ui/components/Sparks';
import { spin } from '../../../ui/endless';
import { UIUtil } from '../../../util/UIUtil';
import type { RiskItem } from './RiskItem';

/** How far above its level the play button is. */
const PLAY = 116;
/** How far below its level the advice is. */
const HINT = 84;
/** How far the play button moves aside for the last boss's chest. */
const ASIDE = 184;
const DROP = 60;
const HOP = 40;
/** Seconds per turn of the light. */
const LIGHT_TURN = 12;
/** Seconds between the stones. */
const STONE_SECONDS = 0.09;

/** A level's icon, with the piece of the map it belongs to. */
export interface Stop {
  readonly level: number;
  readonly icon: Node;
  readonly item: RiskItem;
}

/** What a win has changed on the map. */
export interface Win {
  readonly from: Stop | undefined;
  readonly to: Stop | undefined;
  /** The stones between the two levels, from the lowest up. */
  readonly stones: readonly Node[];
  readonly chest: Node | undefined;
}

/** Marks the next level: its light, the play button, and the path the player takes there. */
export class NextStop extends Component {
  private readonly here = this.bind('here');
  private readonly light = this.bind('here/light');
  private readonly play = this.bind('play');
  private readonly bob = this.bind('play/bob');
  private readonly suggest = this.bind('suggest');
  private readonly sparks = this.bind('sparks', Sparks);
  private readonly moments = this.addComponent(Moments);

  override onLoad(): void {
    const { light, bob } = this;
    spin(light, LIGHT_TURN);
    tween(bob)
      .repeat(tween(bob).by(0.5, { y: 10 }, 'sineOut').by(0.5, { y: -10 }, 'sineIn'))
      .start();
  }

  /** `stop` is missing after the last win. */
  show(stop: Stop | undefined, isLocked: boolean, beaten?: { boss: Node; chest: Node }): void {
    const { here, play, suggest } = this;
    this.hurry();
    here.active = !!stop && !isLocked;
    play.active = !!stop;
    if (!stop) return;
    const { x, y } = stop.icon;
    UIUtil.setGreys(play, isLocked);
    here.setPosition(x, y);
    play.setPosition(x, y + PLAY);
    const isCrowded =
      !!beaten && Math.abs(x - beaten.chest.x) < ASIDE && y - beaten.chest.y < 2 * HINT;
    const side = isCrowded ? Math.sign(x - beaten.boss.x) : 0;
    const room = (this.node.width - suggest.width) / 2;
    suggest.setPosition(Math.min(Math.max(x + side * ASIDE, -room), room), y - HINT);
  }

  /** Shows the map as it was before the win, then extends the path stone by stone. */
  arrive({ from, to, stones, chest }: Win): void {
    const { here, moments, play } = this;
    const { active } = here;
    here.active = false;
    play.opacity = 0;
    from?.item.dressLevel(from.icon, from.level, 'now');
    to?.item.dressLevel(to.icon, to.level, 'ahead');
    for (const stone of stones) stone.scale = 0;
    const goOn = () => {
      for (const [i, stone] of stones.entries()) {
        tween(stone)
          .wait(STONE_SECONDS * i)
          .to(STONE_SECONDS, { scale: 1 }, 'sineOut')
          .start();
      }
      if (chest) hop(chest);
    };
    moments.play(
      [0.3, () => from && this.tick(from)],
      [0.3, goOn],
      [
        0.5,
        () => {
          here.active = active;
          if (!to) return;
          to.item.dressLevel(to.icon, to.level);
          for (const node of [to.icon, here]) pop(node);
        },
      ],
      [0.25, () => this.drop()],
    );
  }

  /** Finishes the animation at once. */
  hurry(): void {
    this.moments.hurry();
    stopTweens(this.play);
    this.play.opacity = 255;
  }

  private tick({ icon, item, level }: Stop): void {
    item.dressLevel(icon, level);
    const tick = icon.child('tick');
    if (tick) {
      tick.scale = 1.8;
      tween(tick).to(0.14, { scale: 1 }, 'sineIn').start();
    }
    this.sparks.node.setPosition(icon.x, icon.y);
    this.sparks.play();
  }

  private drop(): void {
    const { play } = this;
    const { y } = play;
    play.y = y + DROP;
    tween(play).to(0.18, { y, opacity: 255 }, 'sineIn').start();
  }
}

function pop(node: Node): void {
  node.scale = 0.7;
  tween(node).to(0.14, { scale: 1.2 }, 'sineOut').to(0.1, { scale: 1 }).start();
}

/** Draws attention to the chest of a beaten boss. */
function hop(chest: Node): void {
  const jump = tween(chest).by(0.13, { y: HOP }, 'sineOut').by(0.12, { y: -HOP }, 'sineIn');
  tween(chest).repeat(jump, 2).start();
}

register({ NextStop });
