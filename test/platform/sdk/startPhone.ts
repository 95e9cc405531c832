import { vi } from 'vitest';
// Compiles the modules before the first test's time starts.
import '../../../src/features/gains/ad/AdController';

interface Start {
  os?: string;
  HasSDK?: boolean;
  /** The rewarded-video units listed in the app's files for channel 100. */
  units?: string[];
}

/** A new session of the client's modules on a phone whose native code is recorded. */
export async function startPhone({ os = 'Android', HasSDK = true, units }: Start = {}) {
  vi.resetModules();
  const engine = await import('../../../engine');
  const testing = await import('../../../engine/testing');
  const logged: string[] = [];
  const note = (...values: unknown[]) => void logged.push(values.map(inWords).join(' '));
  Object.assign(engine.log, { info: note, warn: note, error: note, debug: note });
  engine.platform.os = os;
  const time = testing.useManualTime();
  const native = testing.useFakeNative();
  const http = testing.useFakeHttp();
  const host = testing.useFakeHost();
  const assets = testing.useFakeAssets();
  assets.add('json', 'ad/adConfig', units ? { '100_*_0': units } : {});

  const { Config } = await import('../../../src/Config');
  Object.assign(Config, { HasSDK, Channel: '100' });
  const { EventMgr } = await import('../../../src/core/EventMgr');
  const { ChannelSDKClr } = await import('../../../src/platform/sdk/ChannelSDKClr');
  const { uiManager } = await import('../../../src/ui/uiManager');
  const open = vi.spyOn(uiManager, 'open').mockImplementation(() => {});

  /** Sends a message from the native SDK, which has arrived when this returns. */
  const answer = (action: string, data: object | string = {}) => {
    native.send({ action, data });
    time.step(1);
  };
  /** The native methods called since the last time, with their arguments. */
  const calls = () =>
    native.calls.splice(0).map((call) => [call.method, ...call.arguments].join(' '));
  /** Records the events with these names, and their arguments. */
  const listen = (...names: string[]) => {
    const heard: unknown[][] = [];
    for (const name of names)
      EventMgr.on(engine.event<unknown[]>(name), (...args) => heard.push([name, ...args]));
    return () => heard.splice(0);
  };
  const client = { Config, EventMgr, ChannelSDKClr, open, answer, calls, listen };
  return { ...client, logged, time, native, http, host };
}

function inWords(value: unknown): string {
  if (value instanceof Error) return String(value.stack);
  return typeof value === 'string' ? value : String(JSON.stringify(value));
}
