/*
 * Serves a greeting and the release notes as two small web pages, and gives clients their
 * addresses through the settings.
 */
import type { Feature } from '../Feature';

const news = [
  '<b>欢迎来到花园！</b>',
  '种下植物，把相同的合成一株，守住小路。',
  '',
  '<b>Welcome to the garden!</b>',
  'Plant, merge what is alike, and keep the path.',
];

const notes = ['<b>0.0.3</b>', '第一批植物发芽了。', 'The first plants have sprouted.'];

/**
 * Lines are joined as markup without escaping, so tags in them take effect.
 */
const page = (lines: string[]) => ({ content: lines.join('<br/>') });

/** The notice at the start, and what is new in this version. */
export const notices: Feature = {
  web: { '/notice': () => page(news), '/updates': () => page(notes) },

  // These paths must match the keys in `web`.
  settings: ({ origin }) => ({
    inner_notice_type: 1,
    inner_notice_url: `${origin}/notice`,
    inner_notice_ver: 1,
    update_notice_type: 1,
    update_notice_url: `${origin}/updates`,
  }),
};
