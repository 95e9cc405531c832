/**
 * The rewarded-video units that ad networks gave to the app, by "channel_subId_sdkChannel" or
 * "channel_*_sdkChannel". A place plays the unit at its `AdType`, or the first one.
 */
export const adConfig: Readonly<Record<string, readonly string[]>> = {};
