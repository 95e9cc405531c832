/*
 * Lays out one reward as an icon beside its amount.
 */
import { line, sprite, title } from '../../kit';

export default line(
  { gap: 6, height: 56 },
  { icon: sprite('', { size: [50, 50] }), Label: title(30) },
);
