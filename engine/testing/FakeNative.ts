import { clock } from '../core/clock';
import { engineEvents } from '../core/Emitter';
import { type NativeCall, NativeEvent, nativeBridge } from '../platform/nativeBridge';

/** Native code in memory: records the calls, gives the results that were set, and sends messages. */
export class FakeNative {
  readonly calls: NativeCall[] = [];
  /** Results by method; a function works one out. */
  readonly results: Record<string, unknown> = {};

  answer(call: NativeCall): unknown {
    this.calls.push(call);
    const result = this.results[call.method];
    return typeof result === 'function' ? result(...call.arguments) : result;
  }

  /** A message to the game, which comes on a later step. */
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
