/** The network side of a feature: sends its requests and handles the replies. */
export abstract class BaseController {
  /** All controllers, in order of creation. */
  static readonly Controllers: BaseController[] = [];

  constructor() {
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
}
