import type { Feature } from '../Feature';
import { publishedVersion, UPDATE_PATH } from '../updates';

/** The first question of every client, and the place where it reports its errors. */
export const startUp: Feature = {
  web: {
    '/Init/getInitData': (request, server) =>
      Object.assign({}, ...server.features.map((feature) => feature.settings?.(request))),

    '/log'({ body }) {
      // As JSON, so that no sign in it reaches the terminal.
      if (body) console.warn('A client reports', JSON.stringify(body.slice(0, 4000)));
    },
  },

  settings: ({ origin, query }) => ({
    // Unless an update is published, the page is current.
    version: publishedVersion() ?? query.get('v') ?? '',
    cdn_url: origin + UPDATE_PATH,
    log_url: `${origin}/log`,
    is_ad: 1,
    cache_code: 1,
    video_arr: [],
    share_arr: ['Come and guard the garden with me!'],
  }),
};
