import type { Data } from '../../src/dataEnum/tables';

/** Language numbers; each has sub-channels of its own in the world chat. */
const languages = [101, 102, 103, 104, 105, 106];

export const ChatEData: Data<'ChatEData'> = {
  ChatStaticEData: { word_max_num: 100, save_max_num: 50 },
  ChatEData: {
    1: { name: 'chat1', name2: 'chat_mini1', icon: 'world', icon2: 'world', language: languages },
    2: { name: 'chat2', name2: 'chat_mini2', icon: 'person', icon2: 'person', language: [] },
  },
};
