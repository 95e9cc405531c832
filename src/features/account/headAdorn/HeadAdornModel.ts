/*
 * Stores the wearable pieces in groups by type and answers which are new or come with a plant. A
 * full reply replaces the groups it contains, while a single change, from the server or through a
 * newly won plant, goes through `updateHeadAdorn`. Both paths end in `UPDATE_DATA`, on which
 * listeners read the groups again. The view shows `info_list` in its stored order, so sorting
 * belongs here.
 */
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { AdornCondition, AdornState } from '../../../dataEnum/HeadAdornType';
import type { Row } from '../../../dataEnum/tables';
import type { SC12600, SC12601 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { HeadAdornEvent } from './HeadAdornEvent';

type Group = SC12600['adorn_info']['list'][number];
type Piece = Group['info_list'][number];
type Update = Piece & Pick<SC12601, 'adorn_type'>;
type AdornRow = Row<'ChatAdornEData', 'ChatAdornChatBoxEData'>;

/** What the player can wear in chats and lists, by `HeadAdornType`. */
class Model extends BaseModel {
  readonly headAdornData = new Map<number, Group>();

  clearData(): void {
    this.headAdornData.clear();
  }

  headAdornInfo({ adorn_info }: SC12600): void {
    for (const group of adorn_info.list) {
      // Higher states come first; `pos` decides only between equal states, where the difference is
      // 0. States 2, 0, 2 with places 5, 1, 3 end up in the order of places 3, 5, 1.
      group.info_list.sort((a, b) => b.state - a.state || placeOf(a) - placeOf(b));
      this.headAdornData.set(group.adorn_type, group);
    }
    EventMgr.emit(HeadAdornEvent.UPDATE_DATA);
  }

  updateHeadAdorn({ adorn_type, id, state, is_new }: Update): void {
    // A type without a group gets an empty one, so a single update can arrive before the full
    // list.
    const group = this.headAdornData.get(adorn_type) ?? { adorn_type, info_list: [] };
    this.headAdornData.set(adorn_type, group);
    const known = group.info_list.find((piece) => piece.id === id);
    // Compared before `Object.assign` overwrites the old mark. A known piece going from 1 to 0
    // gives true; an added piece gives false, which makes the view refresh its preview as well.
    const marked = !!known && known.is_new !== is_new;
    // A known piece keeps its place and a new one goes to the end; sorting waits for the next full
    // reply.
    if (known) Object.assign(known, { state, is_new });
    else group.info_list.push({ id, state, is_new });
    EventMgr.emit(HeadAdornEvent.UPDATE_DATA, { is_new: marked });
  }

  /** Adds the piece that comes with a newly won plant. */
  unlockByPlant(plant: number): void {
    const row = this.getAdorn(plant);
    // A plant without a piece of its own changes nothing and emits nothing.
    if (row)
      this.updateHeadAdorn({
        id: row.id,
        adorn_type: row.type,
        state: AdornState.OWNED,
        is_new: 1,
      });
  }

  isNewData({ adorn_type, id }: Pick<Update, 'adorn_type' | 'id'>): boolean {
    // Also true if the type has no group yet.
    return !this.headAdornData.get(adorn_type)?.info_list.some((piece) => piece.id === id);
  }

  /** What another player wears, by type. */
  getChatHeadAdornData(list: readonly { type1: number; adorn_id: number }[]): Map<number, number> {
    return new Map(list.map(({ type1, adorn_id }) => [type1, adorn_id]));
  }

  /** The number of new pieces. */
  getIsRed(): number {
    return this.getTypeRed().reduce((sum, count) => sum + count, 0);
  }

  /** The number of new pieces of each type. */
  getTypeRed(): number[] {
    // Ordered by type number, so the places in the result don't depend on which group arrived
    // first. A type without a group has no place.
    const groups = [...this.headAdornData].sort(([a], [b]) => a - b);
    return groups.map(([, { info_list }]) => info_list.filter(({ is_new }) => is_new).length);
  }

  /** The piece that comes with a plant. */
  getAdorn(plant: number): (AdornRow & { id: number }) | undefined {
    const rows: Record<string, AdornRow> = EDataUtil.getAdornEData() ?? {};
    const found = Object.entries(rows).find(
      ([, { con, par }]) => con === AdornCondition.WITH_PLANT && par === plant,
    );
    // The id is the row's key, a string, and not one of its fields.
    return found && { ...found[1], id: Number(found[0]) };
  }
}

/** Pieces missing from the data come last. */
const placeOf = ({ id }: Piece) => EDataUtil.getAdornEData(id)?.pos ?? Number.MAX_SAFE_INTEGER;

export const HeadAdornModel = new Model();
