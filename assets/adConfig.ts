/**
 * The app's rewarded-video units from ad networks, by "channel_subId_sdkChannel" or
 * "channel_*_sdkChannel". A place plays the unit at the index of its `AdType`, or the first one.
 */
export const adConfig: Readonly<Record<string, readonly string[]>> = {};
