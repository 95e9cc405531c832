import { type NodeSpec, use } from '../../engine';
import { PlayerCP } from '../../src/features/common/components/PlayerCP';
import { DeckCards } from '../../src/features/people/rank/DeckCards';
import { type Children, label, line, node, progress, sprite } from './kit';
import { theme } from './theme';

/**
 * A player with their head at `x`, above their deck. `right`: how far to the right of the head the
 * trophies end.
 */
export const ranked = (x: number, right: number): NodeSpec =>
  node(
    { size: [76, 76], at: [x, 0], with: use(PlayerCP, { headScale: 0.78 }) },
    {
      headContent: node({ size: [76, 76] }),
      lvSp: sprite('', { size: [32, 32], at: [66, 24] }),
      heading: line(
        { height: 36, gap: 8, anchor: [0, 0.5], at: [88, 24] },
        { nameLab: label(26, { width: 210 }), levLabel: label(18, { color: theme.secondText }) },
      ),
      score: line(
        { height: 34, gap: 8, anchor: [1, 0.5], at: [right, 0] },
        { cup: sprite('ui/icons/item/4', { size: [34, 34] }), scoreLab: label(26) },
      ),
      bar: progress({ size: [104, 16], at: [right - 52, -28] }),
    },
  );

/** The deck of a player whose head is at `x`. */
export const deckBeside = (x: number): NodeSpec =>
  line({ gap: -50, height: 42, anchor: [0, 0.5], at: [x + 18, -22], with: DeckCards });

const change = { at: [150, -4], width: 60 } as const;

/** A place in the versus ranking: the player, their deck, and how their place has changed. */
export const standing = {
  rankNum: label(28, { at: [-280, 0], width: 56, color: theme.panel.border }),
  player: ranked(-210, 506),
  plant: deckBeside(-210),
  up: label(20, { ...change, color: '#3f8a1c' }),
  down: label(20, { ...change, color: '#b8382a' }),
  equal: label(20, { ...change, text: '–', color: '#b3a58e' }),
} satisfies Children;
