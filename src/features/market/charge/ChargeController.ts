import { EngineEvent, engineEvents } from '../../../../engine';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { ChannelSDKClr } from '../../../platform/sdk/ChannelSDKClr';
import { protoLib } from '../../../proto/ProtoLib';
import { CS10302, CS11200, type SC11200, type SC11201 } from '../../../proto/ProtoMessages';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { type Charge, ChargeModel } from './ChargeModel';

/** A charge, or the corresponding fields of a limited-time pack. */
type Payable = Pick<Charge, 'id' | 'name' | 'desc' | 'price'> & Partial<Charge>;

/** The code of the message that confirms a purchase. */
const BOUGHT = 1027;

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(11200, this.onRecv11200, this);
    protoLib.on(11201, this.onRecv11201, this);
    EventMgr.on(RoleEvent.READY, this.onReady, this);
    engineEvents.on(EngineEvent.SHOWN, this.refreshShow, this);
  }

  onReady(): void {
    this.send11200();
  }

  /** The player may be returning from the store's payment screen. */
  refreshShow(): void {
    if (!RoleModel.id) return;
    this.send11200();
    protoLib.ask(new CS10302());
  }

  /** Requests all offers. */
  send11200(): void {
    protoLib.ask(new CS11200());
  }

  /** Opens the payment. The server sends what was bought. */
  pay(charge: Payable | undefined, extraId: number | string = 0): void {
    if (!charge) return;
    const { id, name, desc, price, rand_charge_id } = charge;
    const text = (key: number) => gameUtil.getI18nString(key) ?? '';
    ChannelSDKClr.pay(id, text(name), text(desc), price, extraId || (rand_charge_id ?? 0));
  }

  private onRecv11200(message: SC11200): void {
    ChargeModel.note(message);
    ChargeModel.initCharges(message);
  }

  private onRecv11201({ charge }: SC11201): void {
    ChargeModel.note(charge);
    if (!ChargeModel.updateCharge(charge)) this.send11200();
    // The purchase has succeeded. If it has nothing to show, such as a privilege, at least confirm
    // it.
    if (charge.show.length === 0) this.tellResult(BOUGHT);
  }
}

export const ChargeController = new Controller();
