import { type Node, register, type Sprite, stopTweens, tween, type Vec2 } from '../../../../engine';
import { FlyIcons } from '../../../ui/components/FlyIcons';
import { Moments } from '../../../ui/components/Moments';
import { spin } from '../../../ui/endless';
import { Confetti } from './Confetti';
import { PVPPanelItem } from './PVPPanelItem';

/** How far below its place the opponent's block is out of sight. */
const AWAY = 1000;
/** Where the player's own result stands while it is alone. */
const ALONE = 60;

/** The entrance of a versus result, part by part. */
export class VersusMoves extends Moments {
  private readonly own = this.bind('winFlagNode');
  private readonly panel = this.bind('winFlagNode/panel', PVPPanelItem);
  private readonly other = this.bind('loseFlagNode');
  private readonly otherPlace = this.other.y;
  private readonly vsNode = this.bind('vsNode');
  private readonly light = this.bind('light');
  private readonly confetti = this.bind('confetti', Confetti);
  private readonly buttons = [this.bind('btns'), this.bind('moreBtn'), this.bind('note')];
  /** The second page shows one of these. */
  private readonly pages = [this.bind('resultNode'), this.bind('StrengThen')];
  private readonly fly = this.addComponent(FlyIcons);

  override onLoad(): void {
    spin(this.light, 12);
  }

  /** The player's own result comes first, and alone. */
  enter(won: boolean, onShown: () => void): void {
    const { own, other, panel, vsNode, light, buttons, pages } = this;
    for (const node of [other, vsNode, ...buttons, ...pages]) stopTweens(node);
    for (const node of [vsNode, ...buttons, ...pages]) node.scale = 0;
    other.y = this.otherPlace - AWAY;
    light.opacity = 0;
    light.y = ALONE;
    panel.body.active = false;
    panel.crown.fall(ALONE - own.y);
    this.play(
      [0.25, () => this.land(won)],
      [0.5, () => this.unfold(won)],
      [0.45, () => this.showOther()],
      [
        0.2,
        () => {
          buttons.forEach(popUp);
          onShown();
        },
      ],
    );
  }

  /** Lets gains fly from these places into the player's panel. */
  collect(starts: readonly Vec2[], into: Sprite | null, onLanded: () => void): void {
    this.fly.target = into;
    this.fly.starts = starts;
    this.fly.fly(onLanded);
  }

  /** The opponent's block leaves. The rewards or the ways to get stronger take its place. */
  turnPage(page: Node, rows: readonly Node[], onShown: () => void): void {
    this.hurry();
    for (const node of [this.vsNode, this.other]) stopTweens(node);
    tween(this.vsNode).to(0.15, { scale: 0 }).start();
    tween(this.other).by(0.15, { y: -AWAY }).start();
    tween(page).wait(0.15).to(0.2, { scale: 1 }).start();
    for (const [i, row] of rows.entries()) {
      row.scale = 1.2;
      row.opacity = 0;
      tween(row)
        .wait(0.35 + 0.3 * (i + 1))
        .to(0.08, { opacity: 255 })
        .to(0.15, { scale: 1 })
        .start();
    }
    this.play([0.35 + 0.3 * (rows.length + 1), onShown]);
  }

  private land(won: boolean): void {
    this.panel.showOutcome(won);
    if (!won) return;
    tween(this.light).to(0.3, { opacity: 255 }).start();
    this.confetti.play();
  }

  /** Opens the player's own panel under its ribbon. */
  private unfold(won: boolean): void {
    const { body, crown } = this.panel;
    crown.settle();
    tween(this.light)
      .to(0.2, { y: this.own.y, opacity: won ? 255 : 0 })
      .start();
    body.active = true;
    body.scale = 0.4;
    tween(body).to(0.16, { scale: 1.06 }, 'sineOut').to(0.08, { scale: 1 }).start();
  }

  private showOther(): void {
    tween(this.other).to(0.2, { y: this.otherPlace }, 'sineOut').start();
    tween(this.vsNode).wait(0.1).to(0.1, { scale: 1.3 }).to(0.1, { scale: 1 }).start();
  }
}

const popUp = (node: Node): void => {
  tween(node).to(0.2, { scale: 1.08 }, 'sineOut').to(0.1, { scale: 1 }).start();
};

register({ VersusMoves });
