import { BaseModel } from '../../../core/BaseModel';
import type { SC15725, SC15726 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';

/** The dungeon in which unions measure themselves. */
class Model extends BaseModel {
  /** With the id 0 the player has no union. */
  unionDungeon: SC15725 | null = null;
  unionDungRankP: SC15726 | null = null;

  clearData(): void {
    this.unionDungeon = this.unionDungRankP = null;
  }

  get isMember(): boolean {
    return !!this.unionDungeon?.id;
  }

  /** What is left of today's entries, and what the next one costs in diamonds. */
  get entries(): { free: number; freeOf: number; left: number; paidOf: number; price: number } {
    const { num = 0 } = this.unionDungeon ?? {};
    const freeOf = EDataUtil.getUnionStaticEData('dung_free_times') ?? 0;
    const all = EDataUtil.getUnionStaticEData('dung_enter_times') ?? 0;
    const price = EDataUtil.getUnionStaticEData('dung_enter_cost')?.[0]?.[1] ?? 0;
    const free = Math.max(0, freeOf - num);
    return { free, freeOf, left: Math.max(0, all - num), paidOf: all - freeOf, price };
  }
}

export const UnionDungeonModel = new Model();
