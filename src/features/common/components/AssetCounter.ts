import {
  Component,
  type ComponentClass,
  type Label,
  type Node,
  register,
  type Sprite,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { AssetVO } from '../../../proto/ProtoVO';
import { RollNumber } from '../../../ui/components/RollNumber';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';

/** Shows the player's amount of a currency on the given label. */
export class AssetCounter extends Component {
  static override readonly stored: readonly string[] = ['_assetBid', 'icon', 'num', 'awaitsFlight'];

  /** Gains fly here after they have been displayed: the number waits for them. */
  awaitsFlight = false;
  protected _assetBid = 1;
  /** For others to use. */
  icon: Sprite | null = null;
  num: Label | null = null;
  private roll: RollNumber | null = null;

  /**
   * The label shows the amount from the next `assetBid` on. With a path, finds a node as in every
   * component.
   */
  override bind(icon: Sprite | null, label: Label): void;
  override bind(path: string): Node;
  override bind<T extends Component>(path: string, type: ComponentClass<T>): T;
  override bind(icon: Sprite | string | null, label?: Label | ComponentClass): unknown {
    if (typeof icon === 'string') return super.bind(icon, label as ComponentClass);
    this.icon = icon;
    this.num = label as Label;
    this.rollOn(this.num);
    return undefined;
  }

  /** The code of the currency. */
  get assetBid(): number {
    return this._assetBid;
  }

  set assetBid(code: number) {
    this.unregisterEvent();
    this._assetBid = code;
    this.registerEvent();
    this.initAsset();
  }

  override onLoad(): void {
    if (!this.num) return;
    if (!this.roll) this.rollOn(this.num);
    this.assetBid = this._assetBid;
  }

  /** Shows the current amount at once. */
  initAsset(): void {
    const { amount } = this;
    if (amount === undefined) return;
    this.roll?.setValue(amount, amount);
  }

  /** Rolls to an amount whose gain has just been shown, if it is what the player has now. */
  updateAsset({ bid, num }: Gain): void {
    if (bid !== this._assetBid || num !== this.amount) return;
    this.roll?.setDst(num);
    if (this.icon) tween(this.icon.node).to(0.1, { scale: 1.15 }).to(0.2, { scale: 1 }).start();
  }

  /** While a gain is being displayed, the event comes without the new amount. */
  private onUpdate(value?: number): void {
    if (value !== undefined || !this.awaitsFlight) this.initAsset();
  }

  private get amount(): number | undefined {
    return AssetVO.code2Name(this._assetBid)
      ? Number(RoleModel.asset.getSubVal(this._assetBid))
      : undefined;
  }

  private rollOn(label: Label): void {
    this.roll?.destroy();
    this.roll = label.addComponent(RollNumber);
    // The counter may be hidden for now.
    this.roll.num = label;
  }

  private registerEvent(): void {
    EventMgr.on(RoleEvent.INIT_ASSET, this.initAsset, this);
    EventMgr.on(PushEvent.FLOWN, this.updateAsset, this);
    EventMgr.on(RoleEvent.UPDATE_ASSET_(this._assetBid), this.onUpdate, this);
  }

  private unregisterEvent(): void {
    EventMgr.off(RoleEvent.INIT_ASSET, this.initAsset, this);
    EventMgr.off(PushEvent.FLOWN, this.updateAsset, this);
    EventMgr.off(RoleEvent.UPDATE_ASSET_(this._assetBid), this.onUpdate, this);
  }
}

register({ AssetCounter });
