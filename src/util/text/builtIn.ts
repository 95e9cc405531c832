import type { ViewKey } from '../../dataEnum/viewKeys';

type Texts = Partial<Record<ViewKey, readonly [ch: string, en: string]>>;

/**
 * Texts that must be available even if no language file could be read. The language files include
 * them from here.
 */
export const builtInTexts = {
  ui_notify_title1: ['系统信息', 'Message'],
  ui_notify_confirm: ['确定', 'OK'],
  ui_notify_cancel: ['取消', 'Cancel'],
  ui_confirm: ['确定', 'OK'],
  ui_cancel: ['取消', 'Cancel'],
  ui_launcher_load: ['初始化游戏中…', 'Getting ready...'],
  ui_check_url_error: [
    '初始化失败，请检查网络后重试！',
    "Couldn't start. Please check your network and try again.",
  ],
  ui_manifest_fail_skip: [
    '获取服务器资源失败，请再次尝试！',
    "Couldn't load the new content. Please try again.",
  ],
  ui_not_local_manifest: [
    '连接服务器失败，请再次尝试！',
    "Couldn't reach the server. Please try again.",
  ],
  ui_webSocketConnectFail: [
    '连接失败，请检查您的网络！',
    'No connection. Please check your network!',
  ],
} satisfies Texts;

/** Returns an empty text for all other keys. */
export function builtInText(key: string | number, language: string): string {
  const texts: Texts = builtInTexts;
  return (Object.hasOwn(texts, key) && texts[key as ViewKey]?.[language === 'en' ? 1 : 0]) || '';
}
