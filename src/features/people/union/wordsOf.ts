import { neighbourUnion } from '../../../dataEnum/neighbourUnion';
import { gameUtil } from '../../../util/gameUtil';

interface Named {
  readonly name: string;
  readonly desc?: string;
}

/** How a union is called and what it says of itself: neighbours do so in the player's language. */
export function wordsOf({ name, desc = '' }: Named): Required<Named> {
  const keys = neighbourUnion(name);
  return {
    name: gameUtil.getI18nConfigString(keys.name) ?? name,
    desc: gameUtil.getI18nConfigString(keys.desc) ?? desc,
  };
}
