/*
 * Serves two short text pages over HTTP and puts their addresses into the client's settings. The
 * paths under web and the URLs in settings have to match.
 */
import type { Feature, WebRequest } from '../../Feature';

const heading = (text: string) => `<size=32><color=#d97f12>${text}</color></size>`;

interface Page {
  readonly ch: readonly string[];
  readonly en: readonly string[];
}

const news: Page = {
  ch: [
    heading('欢迎来到花园！'),
    '种下植物，把相同的合成一株，守住小路。',
    '没来得及领的奖励，会寄到你的邮箱。',
  ],
  en: [
    heading('Welcome to the garden!'),
    'Plant, merge what matches, and guard the path.',
    'Rewards you forget to claim come by mail.',
  ],
};

const notes: Page = {
  ch: [heading('0.0.3'), '第一批植物发芽了。', '花园里有了邮箱、公告和每日礼物。'],
  en: [
    heading('0.0.3'),
    'The first plants have sprouted.',
    'The garden now has mail, news and daily gifts.',
  ],
};

/**
 * Any language other than "ch", even a missing one, gets the English page.
 */
const inLanguage =
  (page: Page) =>
  ({ query }: WebRequest) => ({
    content: (query.get('language') === 'ch' ? page.ch : page.en).join('<br/>'),
  });

/** The notice at the start, and the news about this version. */
export const notice: Feature = {
  web: { '/notice': inLanguage(news), '/updates': inLanguage(notes) },

  // The server sends [Language] as it stands. If it isn't replaced before the request, the page
  // comes in English.
  settings: ({ origin }) => ({
    inner_notice_type: 1,
    inner_notice_url: `${origin}/notice?language=[Language]`,
    inner_notice_ver: 1,
    update_notice_type: 1,
    update_notice_url: `${origin}/updates?language=[Language]`,
  }),
};
