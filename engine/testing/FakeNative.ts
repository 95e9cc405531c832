import { clock } from '../core/clock';
import { engineEvents } from '../core/Emitter';
import { type NativeCall, NativeEvent, nativeBridge } from '../platform/nativeBridge';

/** In-memory native code: records calls, returns preset results and sends messages. */
export class FakeNative {
  readonly calls: NativeCall[] = [];
  /** Results by method; a function is called to compute one. */
  readonly results: Record<string, unknown> = {};

  answer(call: NativeCall): unknown {
    this.calls.push(call);
    const result = this.results[call.method];
    return typeof result === 'function' ? result(...call.arguments) : result;
  }

  /** Sends a message to the game, which arrives on a later step. */
  send(message: object): void {
    const text = JSON.stringify(message);
    clock.defer(() => engineEvents.emit(NativeEvent.RECEIVE_SDK_JSON, text));
  }
}

export function useFakeNative(): FakeNative {
  const fake = new FakeNative();
  nativeBridge.call = (call) => fake.answer(call);
  return fake;
}
