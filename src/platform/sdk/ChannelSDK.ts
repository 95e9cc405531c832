/*
 * Forwards the game's calls to `platformMgr`, either through its own methods or by the name of a
 * native method, and keeps no state itself. Device queries take one of two paths: `askAndroid`
 * gets its answer within the call, while `ask` on Android only triggers a message that
 * `ChannelSDKClr` later writes to `Config`.
 */
import { OS, platform } from '../../../engine';
import { platformMgr } from '../PlatformMgr';
import type { PromoEntry } from '../promo/GamePortal';

const onAndroid = () => platform.os === OS.ANDROID;

/**
 * Information about the device. On Android the app answers later with a message, so this returns
 * the value known so far.
 */
function ask(android: string, ios: string | null, known: () => string): string {
  // Android falls through to the last line after sending its request. On iOS an empty answer also
  // gives way to the known value.
  if (onAndroid()) platformMgr.methodVoidCall(android);
  else if (ios && platform.os === OS.IOS) return platformMgr.methodStringCall(ios) || known();
  return known();
}

/** Information that Android returns directly; mini-games on Android have no native code. */
const askAndroid = (method: string, known: () => string) =>
  (onAndroid() && platformMgr.methodStringCall(method)) || known();

export const ChannelSDK = {
  init: () => platformMgr.sdkInit(),
  // `ChannelSDKClr` calls this only once the SDK has reported its start; a login wanted earlier is
  // repeated then.
  login: () => platformMgr.login(),
  logout: () => platformMgr.methodVoidCall('Sdk_Logout'),
  switchLogin(): void {
    if (onAndroid()) platformMgr.methodVoidCall('Sdk_SwitchLogin');
  },
  restart: () => platformMgr.restart(),
  exit: () => platformMgr.exit(),
  onExit: () => platformMgr.onExit(),

  getChannel: () => platformMgr.methodIntCall('Sdk_GetChannel') ?? 0,
  // Unlike `??` in its neighbours, `||` also turns a 0 into the empty string.
  getAppID: () => platformMgr.methodIntCall('Sdk_GetAppID') || '',
  getSubID: () => platformMgr.methodIntCall('Sdk_GetSubID') ?? 0,

  submitExtraData: (json: string) => platformMgr.methodVoidCall('Sdk_SubmitExtraData', json),
  // The record's shape depends on `Config.IsXYX`, but both shapes give the price as text in fen: 6
  // yuan becomes '600'.
  pay: (record: object) => platformMgr.pay(record),
  afReport: (arg: string) => platformMgr.methodVoidCall('Sdk_AFReport', arg),
  openUserCenter: (json: string) => platformMgr.methodVoidCall('Sdk_OpenUserCenter', json),
  openCustomerService: (json: string) =>
    platformMgr.methodVoidCall('Sdk_OpenCustomerService', json),

  getDeviceID: () => ask('getDeviceID', 'Sdk_GetIDFA', () => platformMgr.deviceID),
  getIMSI: () => ask('getIMSI', 'Sdk_GetIMSI', () => platformMgr.IMSI),
  // Without an iOS method, iOS gets the known value too.
  getOperator: () => ask('getOperator', null, () => platformMgr.operator),
  getNetworkType: () => ask('getNetworkType', 'Sdk_GetNetworkType', () => platformMgr.netTypeStr),
  getOSVersion: () => askAndroid('getOSVersion', () => platformMgr.OSVersion),
  getPhoneBrand: () => askAndroid('getPhoneBrand', () => platformMgr.brand),
  getPhoneType: () => askAndroid('getPhoneType', () => platformMgr.model),
  getOSName: () => askAndroid('getOSName', () => platformMgr.platform),

  adInit: (arg?: unknown) => platformMgr.adInit(arg),
  loadRewardedVideo: (id: string) => platformMgr.loadRewardedVideo(id),
  showRewardedVideo: (id: string) => platformMgr.showRewardedVideo(id),
  /** The SDK's own screen for testing ads. */
  openTestSuite: () => platformMgr.methodVoidCall('Sdk_TestSuite'),

  getXYXPromo: (bid: string, done?: (entries: PromoEntry[]) => void) =>
    platformMgr.getPromo(bid, done),
  navigateToMiniGame: (entry: PromoEntry) => platformMgr.navigateToMiniGame(entry),
};
