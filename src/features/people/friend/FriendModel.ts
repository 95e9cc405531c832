import { BaseModel } from '../../../core/BaseModel';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { Item, SC11400 } from '../../../proto/ProtoMessages';
import { ModModel } from '../../common/unlocks/ModModel';

type Friend = Item<SC11400, 'friends'>;

/** The player's friends. */
class Model extends BaseModel {
  /** By player id. */
  friendDate = new Map<string, Friend>();

  clearData(): void {
    this.friendDate.clear();
  }

  updataDate({ friends }: Pick<SC11400, 'friends'>): void {
    this.friendDate = new Map(friends.map((friend) => [friend.id, friend]));
  }

  /** Whether a player may be asked to be friends. */
  canAsk(id: string | undefined): boolean {
    return !!id && ModModel.isOpen(CliModIndex.FRIEND) && !this.friendDate.has(id);
  }
}

export const FriendModel = new Model();
