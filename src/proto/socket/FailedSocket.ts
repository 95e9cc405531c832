import { clock, type WebSocketLike } from '../../../engine';

/** Stands for a socket that could not be made: soon after, it reports an error and its close. */
export class FailedSocket implements WebSocketLike {
  binaryType = '';
  readonly readyState = 3;
  onopen: WebSocketLike['onopen'] = null;
  onmessage: WebSocketLike['onmessage'] = null;
  onerror: WebSocketLike['onerror'] = null;
  onclose: WebSocketLike['onclose'] = null;

  constructor() {
    clock.defer(() => {
      this.onerror?.({ target: this });
      this.onclose?.({ target: this });
    });
  }

  send(): void {}
  close(): void {}
}
