/*
 * Lays out the emoji controls over the whole battle screen, with `EmojiTalk` on the root node. The
 * player's own button, picker and bubble sit at the lower right, the other player's bubble and the
 * chat switch at the top. `left` moves only the switch; the received bubble keeps its place.
 */
import { call } from '../../engine';
import { EmojiTalk } from '../../src/fight/map/EmojiTalk';
import { BelowNotch } from '../../src/ui/BelowNotch';
import { fill, grid, node, plate, press, sprite } from '../ui/kit';
import { corner } from './parts';

/**
 * The name here matches the key under which `duoMap` places this tree, so change both together.
 */
const on = (method: string) => press(call(method, { on: 'emojiTalk' }));
/**
 * Positions count from the bubble's anchor corner: in a bubble of 112 by 104, (-56, 52) is the
 * centre seen from the lower right, and (56, -52) from the upper left.
 */
const emoji = (x: number, y: number) => sprite('', { size: [84, 84], at: [x, y] });
/**
 * Has the emoji's position but no fixed size.
 */
const companion = (x: number, y: number) => sprite('', { at: [x, y] });

/** Bubbles and the picker expand from their corner, which is fixed above the energy. */
const lowerRight = { anchor: [1, 0], edges: { right: 14, bottom: 224 } } as const;

/** For the other player's emojis. */
const chatBar = (left: number) =>
  node(
    { size: [720, 170], edges: { left: 0, right: 0, top: 0 }, with: BelowNotch },
    {
      chatButton: node(
        { size: [66, 66], edges: { left, top: 0 }, with: on('changeChatDisable') },
        {
          icon: sprite('ui/atlas/fight/emoji', { size: [44, 44] }),
          disableChatNode: sprite('ui/atlas/fight/chatOff', { size: [44, 44], active: false }),
        },
      ),
      received: plate(
        'bubble',
        { size: [112, 104], anchor: [0, 1], edges: { left: 60, top: 60 } },
        { recEmojiNode: emoji(56, -52), recReflectSprite: companion(56, -52) },
      ),
    },
  );

/** The emoji buttons and bubbles of two players. `left`: where the other player's name ends. */
export const emojiTalk = (left: number) =>
  node(
    { size: [720, 1280], edges: fill, with: EmojiTalk },
    {
      emojiButton: corner('ui/atlas/fight/emoji', { right: 12 }, on('showEmojiListHandler')),
      emojiPanel: grid(
        { gap: 4, padding: 14, ...plate('bubble', { width: 316, ...lowerRight }) },
        { emojiCell: sprite('', { size: [68, 68], with: press() }) },
      ),
      sent: plate(
        'bubble',
        { size: [112, 104], ...lowerRight },
        { selectEmojiNode: emoji(-56, 52), selectReflectSprite: companion(-56, 52) },
      ),
      chatBar: chatBar(left),
    },
  );
