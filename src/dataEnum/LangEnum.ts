import { configKeys } from './configKeys';
import { type ViewKey, viewKeys } from './viewKeys';

type Constants = { readonly [Key in ViewKey as Uppercase<Key>]: Key };

class LangEnum {
  constructor() {
    for (const key of viewKeys) Object.assign(this, { [key.toUpperCase()]: key });
  }

  /** The number of a data table's text, or not-a-number for an unknown key. */
  getConfigKey(key: string): number {
    return configKeys.get(key) ?? Number.NaN;
  }
}

/**
 * The keys of the language table: `langEnum.UI_CONFIRM` is "ui_confirm". For a name that is put
 * together at run time, see `viewKey`.
 */
export const langEnum = new LangEnum() as LangEnum & Constants;

/** The key under a composed name such as `UI_LOAD_TIP` + 3; absent when there is none. */
export function viewKey(name: string): ViewKey | undefined {
  return viewKeys.find((key) => key.toUpperCase() === name);
}
