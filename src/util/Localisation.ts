import { type Frame, host, log, Node, platform, Sprite, storage } from '../../engine';
import { initlang } from '../core/LangMap';
import { resLoader } from '../core/resLoader';
import { langEnum } from '../dataEnum/LangEnum';
import type { ViewKey } from '../dataEnum/viewKeys';
import { LaterCallbacks } from './LaterCallbacks';
import { builtInText } from './text/builtIn';
import { _stringFormat } from './text/format';

type Value = string | number;
type FrameDone = (error: Error | null, frame: Frame | null) => void;

/** Where the player's choice is stored. */
const LANG_KEY = 'lang';

/** The texts and pictures of the chosen language. */
export class Localisation extends LaterCallbacks {
  /** Name of the language file. */
  LANGUAGE = 'ch';
  i18n: Readonly<Record<string, string>> | null = null;

  /** Uses the player's choice, else the device's language, else the fallback. */
  initI18n(fallback?: string, done?: () => void): void {
    const stored = storage.get(LANG_KEY);
    if (stored) {
      const known = initlang[stored] ?? Object.values(initlang).find((name) => name === stored);
      log.debug('stored language', stored);
      this.setI18n(known ?? this.LANGUAGE, done);
      return;
    }
    const code = platform.languageCode ?? 'zh-cn';
    const name = platform.language === 'zh' ? 'zh_cn' : code.slice(0, 2);
    log.debug('device language', code);
    this.setI18n(initlang[name] ?? fallback, done);
  }

  /** Switches once the language file has loaded; if it can't be read, the current texts stay. */
  setI18n(language?: string, done?: () => void): void {
    if (language) this.LANGUAGE = language;
    storage.set(LANG_KEY, this.LANGUAGE);
    const path = `data/lang/${this.LANGUAGE}`;
    resLoader.loadRes(path, 'json', (error, table) => {
      if (table) {
        this.i18n = table as Record<string, string>;
        host.speak(
          this.LANGUAGE === 'ch' ? 'zh' : this.LANGUAGE,
          this.getI18nString('ui_game_name'),
        );
      } else log.error('load lang failed:', path, error);
      done?.();
    });
  }

  /**
   * The text for a view key or a number, with each "%s" filled in. Keys outside `langEnum` may have
   * no text.
   */
  getI18nString(key: ViewKey, ...values: Value[]): string;
  getI18nString(key: Value | undefined, ...values: Value[]): string | undefined;
  getI18nString(key: Value | undefined, ...values: Value[]): string | undefined {
    if (key === undefined) return undefined;
    const { i18n } = this;
    if (!i18n) return builtInText(key, this.LANGUAGE);
    return Object.hasOwn(i18n, key) ? _stringFormat(i18n[key], values) : undefined;
  }

  /** Adapts full-width punctuation around numbers and names to the chosen language. */
  punctuate(text: string): string {
    if (this.LANGUAGE === 'ch') return text;
    return text.replaceAll('：', ': ').replaceAll('（', '(').replaceAll('）', ')');
  }

  /** The text for a data table's text key, if it exists. */
  getI18nConfigString(key: string | undefined, ...values: Value[]): string | undefined {
    return key === undefined
      ? undefined
      : this.getI18nString(langEnum.getConfigKey(key), ...values);
  }

  /** Loads a picture that differs by language, for a sprite, a callback or both. */
  getI18nSpriteFrame(name: string, ...options: (Sprite | FrameDone | string | undefined)[]): void {
    const sprite = options.find((option) => option instanceof Sprite);
    const done = options.find((option) => typeof option === 'function');
    const path = `i18n/localized-image/${this.LANGUAGE}/${name}`;
    resLoader.loadRes(path, 'frame', (error, frame) => {
      if (frame && sprite && !sprite.destroyed) sprite.frame = frame;
      done?.(error, frame);
    });
  }

  /** A new node that shows such a picture. */
  getI18nNode(name: string, option?: FrameDone | string): Node {
    const node = new Node('LocalizedSpriteNode');
    this.getI18nSpriteFrame(name, node.addComponent(Sprite), option);
    return node;
  }
}

/** The same object as `gameUtil`, which adds the rest. For modules that `gameUtil` itself depends on. */
export const texts = new Localisation();
