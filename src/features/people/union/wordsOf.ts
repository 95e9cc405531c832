import { neighbourUnion } from '../../../dataEnum/neighbourUnion';
import { gameUtil } from '../../../util/gameUtil';

interface Named {
  readonly name: string;
  readonly desc?: string;
}

/** A union's name and description. Neighbouring unions have them in the player's language. */
export function wordsOf({ name, desc = '' }: Named): Required<Named> {
  const keys = neighbourUnion(name);
  return {
    name: gameUtil.getI18nConfigString(keys.name) ?? name,
    desc: gameUtil.getI18nConfigString(keys.desc) ?? desc,
  };
}
