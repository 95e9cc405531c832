/*
 * Mostly literal tables, each typed by the data file it fills. The emoji parts are the exception:
 * their animations, keys and rows are derived from the emoji module once, when this module loads.
 * A companion added there therefore gets its animation here without an edit.
 */
import type { Data } from '../../src/dataEnum/tables';
import { companions, emojiIds, emojiRows } from '../pictures/effects/emoji';

/** Data files with only a few constants or rows. */

export const AniExEEData: Data<'AniExEEData'> = {
  'fight/model/effect': {},
  'fight/emoji': {
    relativePath: 'fight/emoji/',
    anims: Object.fromEntries(
      Object.entries(companions).map(([name, { rate, frames: count }]) => {
        // Frame numbers start at 0, so a companion `x` with a count of 3 gets `x/0`, `x/1` and
        // `x/2`. The grass frames below start at 1 instead, so the two lists can't share a helper
        // as they stand.
        const frames = Array.from({ length: count }, (_, i) => `${name}/${i}`);
        // The companion's name is both the key of the animation and the prefix of its frames, so
        // renaming one means renaming its pictures too.
        return [name, { play: { name: 'play', sample: rate, frames } }];
      }),
    ),
  },
  'autoAnim/emoji': { keys: emojiIds },
  anim: {
    relativePath: 'ui/images/',
    anims: {
      // Grass that grows during a search.
      2001: {
        play: {
          name: 'play',
          sample: 24,
          frames: [1, 2, 3, 4, 5, 6, 7, 8].map((i) => `grass${i}`),
        },
      },
    },
  },
};

export const EmojiEData: Data<'EmojiEData'> = { EmojiTaskEData: emojiRows };

export const MailEData: Data<'MailEData'> = {
  MailStaticEData: { delete_time_out: 30, delete_get_hour: 24 },
};

export const SettingEData: Data<'SettingEData'> = {
  SettingLangEData: {
    1: { name: 'ch', value: '简体中文' },
    2: { name: 'en', value: 'English' },
  },
  SettingProducerEData: {
    1: { value: '<size=36><b>Garden Guard</b></size>' },
    2: { value: 'Pictures: Fluent Emoji (MIT)' },
    3: { value: 'Fonts: Lilita One, Fredoka, ZCOOL KuaiLe (OFL)' },
    4: { value: 'No plants were harmed.' },
  },
};

/** Ways to get stronger, by the jump that leads there. */
export const StrengThenEData: Data<'StrengThenEData'> = {
  StrengThenEData: {
    1: { uiId: 2, icon: 'plants', decs: 'lose_tips1' },
    2: { uiId: 12, icon: 'chests', decs: 'lose_tips2' },
    3: { uiId: 7, icon: 'tasks', decs: 'lose_tips3' },
    4: { uiId: 1, icon: 'shop', decs: 'lose_tips4' },
  },
};

export const TreasureChestEData: Data<'TreasureChestEData'> = {
  TreasureChestStaticEData: { cost_del_time: [180, [1, 1]], ad_del_time: 1800 },
  TreasureChestTreasureEData: {
    1: { reward: 1001, ad_times: 1 },
    2: { reward: 1002, ad_times: 2 },
    3: { reward: 1003, ad_times: 3 },
    4: { reward: 1004, ad_times: 4 },
  },
};
