import { configKeys } from './configKeys';
import { extraKeys, type ViewKey, viewKeys } from './viewKeys';

type Constants<Key extends string> = { readonly [K in Key as Uppercase<K>]: K };

const constants = <Key extends string>(keys: readonly Key[]) =>
  Object.fromEntries(keys.map((key) => [key.toUpperCase(), key])) as Constants<Key>;

class LangEnum {
  /** The number of a data table's text, or NaN if the key is unknown. */
  getConfigKey(key: string): number {
    return configKeys.get(key) ?? Number.NaN;
  }
}

/** The keys of the texts shown in views: `langEnum.UI_CONFIRM` is "ui_confirm". */
export const langEnum = Object.assign(
  new LangEnum(),
  constants<ViewKey>([...viewKeys, ...extraKeys]),
);

/** The key for a name composed at run time, such as `UI_LOAD_TIP` + 3; undefined if there is none. */
export function viewKey(name: string): ViewKey | undefined {
  return Object.hasOwn(langEnum, name)
    ? (langEnum as unknown as Record<string, ViewKey>)[name]
    : undefined;
}
