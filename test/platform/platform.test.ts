/*
 * Checks which platform class is chosen for an operating system and how its calls reach native
 * code. The choice is made while PlatformMgr is being loaded, so every case loads the modules
 * afresh through start, which sets the system first and returns the new instances together with a
 * fake native side that records calls.
 */
import { expect, test, vi } from 'vitest';
// Compiles the modules before the first test's time starts.
import '../../src/platform/PlatformMgr';

async function start(os: string) {
  // Without this, the platform chosen for the first case would be returned for all later ones.
  vi.resetModules();
  const { log, platform } = await import('../../engine');
  const { useFakeNative } = await import('../../engine/testing');
  platform.os = os;
  log.info = () => {};
  const native = useFakeNative();
  const { Config } = await import('../../src/Config');
  const { EventMgr } = await import('../../src/core/EventMgr');
  const { PlatformEvent } = await import('../../src/core/PlatformEvent');
  const announced: string[] = [];
  // Registered before PlatformMgr is imported, because the announcement is made during that
  // import. It records the value that the configuration holds at that moment.
  EventMgr.on(PlatformEvent.INITED, () => announced.push(Config.RunPlatform));
  const { platformMgr } = await import('../../src/platform/PlatformMgr');
  return { platformMgr, native, Config, announced };
}

test.each([
  ['Android', 'AndroidPlatform', false],
  ['iOS', 'IOSPlatform', true],
  ['Linux', 'DefaultPlatform', false],
  ['Unknown', 'DefaultPlatform', false],
])(
  '%s runs on %s, and the configuration knows the device before the announcement',
  async (os, name, IsiOS) => {
    const { platformMgr, Config, announced } = await start(os);
    expect(platformMgr.constructor.name).toBe(name);
    expect(announced).toEqual([os]);
    expect(Config).toMatchObject({
      ...{ IsInitPlatform: true, IsXYX: false, IsiOS, Network: 'NT_NONE' },
      ...{ DeviceID: '00000000', IMSI: '000000000000000' },
    });
  },
);

test('native calls give the types of their arguments on Android, and their number on iOS', async () => {
  const android = await start('Android');
  android.native.results.rate = 1.5;
  android.platformMgr.methodVoidCall('Sdk_Pay', '{}');
  // The letters follow the values: 3 is I, 2.5 is F, true is Z and null is V. The last letter
  // comes from the method used for the call.
  android.platformMgr.methodIntCall('mix', 3, 2.5, true, null);
  expect(android.platformMgr.methodFloatCall('rate')).toBe(1.5);
  expect(android.native.calls.map(({ method, signature }) => method + signature)).toEqual([
    'Sdk_Pay(Ljava/lang/String;)V',
    'mix(IFZV)I',
    'rate()F',
  ]);

  const ios = await start('iOS');
  ios.platformMgr.methodVoidCall('Sdk_Init');
  ios.platformMgr.pay({ price: '1' });
  // Two arguments are refused on iOS: the result is null, and the call is missing from the list
  // below. One argument adds a colon to the name, none leaves it bare.
  expect(ios.platformMgr.methodIntCall('two', 1, 2)).toBeNull();
  expect(ios.native.calls.map(({ method, arguments: args }) => [method, ...args])).toEqual([
    ['Sdk_Init'],
    ['Sdk_Pay:', '{"price":"1"}'],
  ]);
});

test('without native code, calls return nothing', async () => {
  const { platformMgr, native } = await start('Windows');
  platformMgr.pay({ price: '1' });
  // Each call still returns a value of its own type, so callers needn't check for a missing
  // platform.
  expect([platformMgr.methodIntCall('a', 1, 2), platformMgr.methodStringCall('b')]).toEqual([
    0,
    '',
  ]);
  await expect(platformMgr.getUserInteractiveStorage({ keyList: [] })).rejects.toBe('不支持');
  expect(native.calls).toEqual([]);
});
