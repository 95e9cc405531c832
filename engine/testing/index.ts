export * from './FakeAssets';
export * from './FakeHost';
export * from './FakeHttp';
export * from './FakeMiniGame';
export * from './FakeNative';
export * from './FakeSockets';
export * from './ManualTime';
export * from './touch';
