import type { Plugin } from 'vite';

/** The modules with the mini-game platforms' classes. Their names are also modes of the build. */
export const classes: Readonly<Record<string, string>> = {
  wechat: 'WechatPlatform',
  qq: 'QQPlatform',
  bytedance: 'BytedancePlatform',
  huawei: 'HuaweiPlatform',
  mi: 'MiPlatform',
  meizu: 'MeizuPlatform',
  oppo: 'OppoPlatform',
  vivo: 'VivoPlatform',
};

/**
 * Loads the class of a mini-game platform before the game: in a build for that platform, and on the
 * development server for an address with `?mini=wechat`, together with a stand-in for the real
 * runtime.
 */
export const miniGames = (mode: string): Plugin => ({
  name: 'mini-games',
  transformIndexHtml: {
    order: 'pre',
    handler(_page, { originalUrl = '/', server }) {
      const asked = new URL(originalUrl, 'http://page').searchParams.get('mini') ?? '';
      const name = server ? asked : mode;
      if (!Object.hasOwn(classes, name)) return [];
      const own = `/src/platform/miniGame/${classes[name]}.ts`;
      const scripts = server ? ['/tools/miniGame/runtime.ts', own] : [own];
      return scripts.map((src) => {
        return { tag: 'script', attrs: { type: 'module', src }, injectTo: 'head-prepend' };
      });
    },
  },
});
