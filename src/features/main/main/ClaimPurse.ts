import { Component, canvas, Label, type Node, register, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { Backdrop } from '../../../ui/Backdrop';
import { RollNumber } from '../../../ui/components/RollNumber';
import { RoleModel } from '../../account/role/RoleModel';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';

const { DIAMOND, GOLD } = AssetVOCodeType;
/** The distance of the counters from the middle. */
const ASIDE = 81;
/** Seconds from the claim until the digits have rolled, and for fading out. */
const [STAY, FADE] = [2, 0.2];

/** The wallet shown over a window while gains fly to it, in the place of the main screen's own. */
export class ClaimPurse extends Component {
  private readonly pills = new Map<number, Node>([
    [DIAMOND, this.bind('diamond')],
    [GOLD, this.bind('gold')],
  ]);
  private readonly ground = this.bind('ground');
  private readonly rolls = new Map<number, RollNumber>();

  override onLoad(): void {
    for (const [code, pill] of this.pills) {
      const label = pill.child('num')?.getComponent(Label);
      if (label) this.rolls.set(code, label.addComponent(RollNumber));
    }
    EventMgr.on(PushEvent.FLOWN, this.receive, this);
  }

  /** `placeOf` finds the main screen's counter for a currency. */
  show(gains: readonly Gain[], placeOf: (code: number) => Node | undefined): void {
    const { node } = this;
    if (!gains.some(({ bid }) => this.pills.has(bid))) return;
    if (!node.active) {
      node.active = true;
      // A full-screen view has its title there, so the wallet needs a background.
      const grounds = canvas.getComponentsInChildren(Backdrop);
      this.ground.active = grounds.some((ground) => ground.node.live);
      for (const [code, pill] of this.pills) {
        const place = placeOf(code)?.parent;
        if (!place) continue;
        pill.position = node.fromWorld(place.toWorld());
        this.ground.y = pill.y;
        if (this.ground.active) pill.x = code === GOLD ? -ASIDE : ASIDE;
        const amount = Number(RoleModel.asset.getSubVal(code));
        const before = gains.find(({ bid }) => bid === code)?.cur ?? amount;
        this.rolls.get(code)?.setValue(before, before);
      }
    }
    node.opacity = 255;
    this.unscheduleAll();
    this.scheduleOnce(this.leave, STAY);
  }

  /** Where a currency flies to while the wallet is shown. */
  landingOf(code: number): Node | undefined {
    return (this.node.active && this.pills.get(code)?.child('icon')) || undefined;
  }

  private receive({ bid, num }: Gain): void {
    // With several gains at once, the smaller total may land last.
    if (!this.node.active || num !== Number(RoleModel.asset.getSubVal(bid))) return;
    this.rolls.get(bid)?.setDst(num);
  }

  private readonly leave = (): void => {
    const hide = () => {
      this.node.active = false;
    };
    tween(this.node).to(FADE, { opacity: 0 }).call(hide).start();
  };
}

register({ ClaimPurse });
