import { pace } from '../../Allowance';
import type { Feature } from '../../Feature';
import { publishedVersion, UPDATE_PATH } from '../../updates';

/** Converts to JSON without any remaining control characters: none may reach the terminal. */
const printable = (text: string) =>
  JSON.stringify(text).replace(
    /[\u007f-\u009f]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

/** Somebody has to read the clients' errors: a hundred at once, then one every ten seconds. */
const mayReport = pace(100, 0.1);

/** The text above the card that a player sends to friends. */
const INVITATION = {
  ch: '快来和我一起守护花园吧！',
  en: 'Come and guard the garden with me!',
};

/** Every client's first request, and the place for its error reports. */
export const startUp: Feature = {
  web: {
    '/Init/getInitData': (request, server) =>
      Object.assign({}, ...server.features.map((feature) => feature.settings?.(request, server))),

    '/log'({ body }, server) {
      if (!body || !mayReport(server)) return;
      console.warn('A client reports', printable(body).slice(0, 4000));
    },
  },

  settings: ({ origin, query }, { trial }) => ({
    // Unless an update has been published, the page is up to date.
    version: publishedVersion() ?? query.get('v') ?? '',
    cdn_url: origin + UPDATE_PATH,
    log_url: `${origin}/log`,
    // 1 means that videos are offered in addition.
    is_ad: trial.isForVideos ? 2 : 1,
    cache_code: 1,
    video_arr: [],
    share_arr: [INVITATION[query.get('language') === 'ch' ? 'ch' : 'en']],
  }),
};
