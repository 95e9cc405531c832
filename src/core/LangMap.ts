/** Maps the device's language to the language file, `data/lang/<name>`. */
export const initlang: Readonly<Record<string, string>> = {
  zh_cn: 'ch',
  en: 'en',
};
