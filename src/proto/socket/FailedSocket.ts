import { clock, type WebSocketLike } from '../../../engine';

/** Stands in for a socket that couldn't be created: it soon reports an error, then closes. */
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
