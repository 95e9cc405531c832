import type { Feature, WebRequest } from '../../Feature';

const PATH = '/channel/api/qq/1.0.0';

const taken = () => ({ ret: 0 });

/** The web service to which games on the platform `qq` report how far their players get. */
export const platformReports: Feature = {
  web: {
    [`${PATH}/login.php`]: ({ query }: WebRequest) => ({
      ret: 0,
      s_uid: `s-${query.get('c_uid')}`,
    }),
    [`${PATH}/role.php`]: taken,
    [`${PATH}/level.php`]: taken,
    [`${PATH}/index.php`]: taken,
  },
};
