import { log } from '../../engine';
import { protoLib } from '../proto/ProtoLib';
import { BaseModel } from './BaseModel';
import { EventMgr } from './EventMgr';
import { MessageEvent } from './MessageEvent';

/** The network side of a feature: sends requests and handles replies. */
export abstract class BaseController {
  /** All controllers, in order of creation. */
  static readonly Controllers: BaseController[] = [];

  constructor() {
    // Its `initListener` will never be called.
    if (BaseModel.isReady) log.error('A controller came late: src/modules.ts finds it by its name');
    BaseController.Controllers.push(this);
  }

  /**
   * Registers message handlers and bus listeners. Runs after every completed hot update, so it must
   * register methods with `this`, which the bus adds only once, and never closures.
   */
  abstract initListener(): void;

  /** Result codes are odd for success and even for an error. */
  isOK(code: number): boolean {
    return code % 2 === 1;
  }

  isError(code: number): boolean {
    return code % 2 === 0;
  }

  /** Whether the request succeeded. If not, the player is shown why. */
  protected succeeded(code: number): boolean {
    return this.isOK(code) || this.tellResult(code);
  }

  /** Like `succeeded`, but the player is also told of a success. */
  protected tellResult(code: number): boolean {
    const isOK = this.isOK(code);
    // Of what was done the first time, only the answer was lost: the player has done nothing wrong.
    if (isOK || !protoLib.answersRepeated) EventMgr.emit(MessageEvent.MESSAGE_CODE, code);
    return isOK;
  }
}
