import type { Feature } from '../../Feature';
import { publishedVersion, UPDATE_PATH } from '../../updates';

/** As JSON, and what that leaves of the control characters as well: none of them reaches the terminal. */
const printable = (text: string) =>
  JSON.stringify(text).replace(
    /[\u007f-\u009f]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

/** Above the card that a player sends to his friends. */
const INVITATION = {
  ch: '快来和我一起守护花园吧！',
  en: 'Come and guard the garden with me!',
};

/** The first question of every client, and the place where it reports its errors. */
export const startUp: Feature = {
  web: {
    '/Init/getInitData': (request, server) =>
      Object.assign({}, ...server.features.map((feature) => feature.settings?.(request, server))),

    '/log'({ body }) {
      if (body) console.warn('A client reports', printable(body.slice(0, 4000)));
    },
  },

  settings: ({ origin, query }, { trial }) => ({
    // Unless an update is published, the page is current.
    version: publishedVersion() ?? query.get('v') ?? '',
    cdn_url: origin + UPDATE_PATH,
    log_url: `${origin}/log`,
    // 1: videos are offered, too.
    is_ad: trial.isForVideos ? 2 : 1,
    cache_code: 1,
    video_arr: [],
    share_arr: [INVITATION[query.get('language') === 'ch' ? 'ch' : 'en']],
  }),
};
