import type { Feature } from '../Feature';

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
    // The page is always current: nothing to update.
    version: query.get('v') ?? '',
    log_url: `${origin}/log`,
    is_ad: 1,
    cache_code: 1,
    video_arr: [],
    share_arr: ['Come and guard the garden with me!'],
  }),
};
