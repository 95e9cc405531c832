const { VITE_SERVICE = '' } = import.meta.env;

interface Platform {
  /** The platform's id for the game. */
  readonly appId: string;
  /** The rewarded-video units, one for each `AdType`; places without one share the first. */
  readonly video: readonly string[];
  readonly [more: string]: unknown;
}

/**
 * What each mini-game platform has assigned to the game. These ids are made up, since nobody has
 * applied for real ones.
 */
export const platforms: Readonly<Record<string, Platform>> = {
  wx: { appId: 'garden-wx-1', video: ['wx-video-1', 'wx-video-2'] },
  qq: {
    appId: 'garden-qq-1',
    video: ['qq-video-1', 'qq-video-2'],
    // The platform's web service, and the game's identification there.
    api: `${VITE_SERVICE}/channel/api/qq/1.0.0/`,
    gid: 1001,
    ctype: 'garden',
    cid: 'garden-1',
  },
  bytedance: { appId: 'garden-tt-1', video: ['tt-video-1', 'tt-video-2'] },
  huawei: { appId: '100001', video: ['hbs-video-1', 'hbs-video-2'] },
  mi: { appId: '200001', video: ['mi-video-1', 'mi-video-2'] },
  meizu: { appId: '', video: ['mz-video-1', 'mz-video-2'] },
  // `gid`: the id at the promotion service.
  oppo: { appId: '300001', video: ['oppo-video-1', 'oppo-video-2'], gid: 'garden' },
  vivo: { appId: '400001', video: ['vivo-video-1', 'vivo-video-2'] },
};
