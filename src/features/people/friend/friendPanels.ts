import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { FriendPanel } from './FriendEnum';

/** The tabs of the social page. */
export const panels = [
  {
    panel: FriendPanel.Real,
    index: CliModIndex.FRIEND_REAL,
    desc: langEnum.UI_FRIEND_REAL,
    url: 'ui/prefabs/friend/FriendRealMain',
  },
  {
    panel: FriendPanel.Friend,
    index: CliModIndex.FRIEND,
    desc: langEnum.UI_FRIEND,
    url: 'ui/prefabs/friend/FriendMain',
  },
  {
    panel: FriendPanel.Union,
    index: CliModIndex.UNION,
    desc: langEnum.UI_UNION,
    url: 'ui/prefabs/union/UnionMain',
  },
] as const;

/** The tabs of the friends. */
export const subPanels = [
  {
    index: CliModIndex.FRIEND_SELF,
    desc: langEnum.UI_PANNEL_FRIEND,
    url: 'ui/prefabs/friend/FriendSelf',
  },
  {
    index: CliModIndex.FRIEND_GIFT,
    desc: langEnum.UI_PANNEL_GIFT,
    url: 'ui/prefabs/friend/FriendGift',
  },
  {
    index: CliModIndex.FRIEND_APPLY,
    desc: langEnum.UI_PANNEL_APPLY,
    url: 'ui/prefabs/friend/FriendApply',
  },
] as const;
