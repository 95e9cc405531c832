/*
 * Gives the labels for world and private chat, under two sets of keys.
 */
import type { Texts } from '../Text';

export const chatTexts: Texts = {
  chat1: ['世界', 'World'],
  chat2: ['私聊', 'Private'],
  chat_mini1: ['世界', 'World'],
  chat_mini2: ['私聊', 'Private'],
};
