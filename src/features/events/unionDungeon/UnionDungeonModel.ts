import { BaseModel } from '../../../core/BaseModel';
import type { Item, SC11104 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { RankModel } from '../../people/rank/RankModel';
import { UnionModel } from '../../people/union/UnionModel';

/** The dungeon in which unions compete. */
class Model extends BaseModel {
  clearData(): void {}

  get isMember(): boolean {
    return UnionModel.getNowUnionDungId() !== null;
  }

  /** The player's union, as shown in the ranking. Without points it has no place. */
  get ownUnion(): Item<SC11104, 'roles'> | null {
    const union = UnionModel.getUnion();
    if (!union || !this.isMember) return null;
    const { my_index: index = 0, my_value: first = 0 } = RankModel.unionDungRankU ?? {};
    const { id, name, icon } = union;
    return { id, name, icon, second: '', index, first };
  }

  /** This many unions, with the player's own between its neighbours. */
  nextTo(count: number): Item<SC11104, 'roles'>[] {
    const { ownUnion: own } = this;
    const others = RankModel.unionDungRankU?.roles.filter(({ id }) => id !== own?.id) ?? [];
    const before = others.filter(({ index }) => !own?.index || index < own.index).length;
    const all = own ? others.toSpliced(before, 0, own) : others;
    const first = Math.max(0, Math.min(before - 1, all.length - count));
    return all.slice(first, first + count);
  }

  /** Today's remaining entries, and the price of the next one in diamonds. */
  get entries(): { free: number; freeOf: number; left: number; paidOf: number; price: number } {
    const { num = 0 } = UnionModel.unionDungeon ?? {};
    const freeOf = EDataUtil.getUnionStaticEData('dung_free_times') ?? 0;
    const all = EDataUtil.getUnionStaticEData('dung_enter_times') ?? 0;
    const price = EDataUtil.getUnionStaticEData('dung_enter_cost')?.[0]?.[1] ?? 0;
    const free = Math.max(0, freeOf - num);
    return { free, freeOf, left: Math.max(0, all - num), paidOf: all - freeOf, price };
  }
}

export const UnionDungeonModel = new Model();
