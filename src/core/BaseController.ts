import { log } from '../../engine';
import { BaseModel } from './BaseModel';
import { EventMgr } from './EventMgr';
import { MessageEvent } from './MessageEvent';

/** The network side of a feature: sends its requests and handles the replies. */
export abstract class BaseController {
  /** All controllers, in order of creation. */
  static readonly Controllers: BaseController[] = [];

  constructor() {
    // Nobody calls its `initListener` any more.
    if (BaseModel.isReady) log.error('A controller came late: src/modules.ts finds it by its name');
    BaseController.Controllers.push(this);
  }

  /**
   * Registers the message handlers and bus listeners. Runs at every finished hot update, so it
   * registers methods with `this`, which the bus takes once, and never closures.
   */
  abstract initListener(): void;

  /** Result codes are odd for success and even for an error. */
  isOK(code: number): boolean {
    return code % 2 === 1;
  }

  isError(code: number): boolean {
    return code % 2 === 0;
  }

  /** Whether the request has succeeded. The player reads why it has not. */
  protected succeeded(code: number): boolean {
    if (this.isOK(code)) return true;
    EventMgr.emit(MessageEvent.MESSAGE_CODE, code);
    return false;
  }

  /** The same for requests whose success the player reads of, too. */
  protected tellResult(code: number): boolean {
    EventMgr.emit(MessageEvent.MESSAGE_CODE, code);
    return this.isOK(code);
  }
}
