import type { Feature } from '../../Feature';

const heading = (text: string) => `<size=32><color=#d97f12>${text}</color></size>`;

const news = [
  heading('欢迎来到花园！'),
  '种下植物，把相同的合成一株，守住小路。',
  '别忘了看看邮箱：那里有一份见面礼。',
  '',
  heading('Welcome to the garden!'),
  'Plant, merge what is alike, and keep the path.',
  'And have a look at your mail: a little gift is waiting for you.',
];

const notes = [
  heading('0.0.3'),
  '第一批植物发芽了。',
  '花园里有了邮箱、公告和每日礼物。',
  '',
  'The first plants have sprouted.',
  'The garden has mail, news and daily gifts now.',
];

const page = (lines: string[]) => ({ content: lines.join('<br/>') });

/** The notice at the start, and what is new in this version. */
export const notice: Feature = {
  web: { '/notice': () => page(news), '/updates': () => page(notes) },

  settings: ({ origin }) => ({
    inner_notice_type: 1,
    inner_notice_url: `${origin}/notice`,
    inner_notice_ver: 1,
    update_notice_type: 1,
    update_notice_url: `${origin}/updates`,
  }),
};
