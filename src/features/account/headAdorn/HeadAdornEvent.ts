import { event } from '../../../../engine';

export const HeadAdornEvent = {
  CLICK_HEADADORNITEM:
    event<[piece: { id: number; state: number; type: number }]>('CLICK_HEADADORNITEM'),
  /**
   * Pieces have changed. For a single piece, `is_new` says whether its mark has changed. With a
   * `bid`, the open window selects that piece.
   */
  UPDATE_DATA: event<[change?: { is_new: boolean; bid?: number }]>('UPDATE_DATA'),
};
