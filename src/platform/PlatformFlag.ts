/**
 * Numeric flags by which code tells certain mini-game platforms apart.
 */
export const PlatformFlag = { NONE: 0, WECHAT: 1, QQ: 2, BYTEDANCE: 3 } as const;
export type PlatformFlag = (typeof PlatformFlag)[keyof typeof PlatformFlag];
