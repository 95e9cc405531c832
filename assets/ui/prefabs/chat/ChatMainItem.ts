import { ChatMainItem } from '../../../../src/features/people/chat/ChatMainItem';
import { light, node, rich, sprite } from '../../kit';
import { theme } from '../../theme';

export default node(
  { size: [672, 34], with: ChatMainItem },
  {
    chanelIcon: sprite('', { size: [28, 28], at: [-318, 0] }),
    desc: light(20, { align: 'left', at: [-298, 0], width: 70 }),
    richText: rich(22, {
      ...{ at: [-220, 0], color: theme.white },
      atlas: 'ui/icons/emoji/emoji',
    }),
  },
);
