import { defineConfig } from 'vite';

export default defineConfig({
  base: './',
  // Known from the start, or the page would load it late and reload.
  optimizeDeps: { include: ['pixi.js'] },
  // A path without a file answers 404, as on any web server, instead of the start page.
  appType: 'mpa',
  // Built pictures and sounds: `.build/assets/x.png` is served as `/x.png`.
  publicDir: '.build/assets',
  build: { target: 'es2022', chunkSizeWarningLimit: 2000 },
  server: { host: '127.0.0.1', watch: { ignored: ['**/.build/cache/**', '**/dist/**'] } },
  preview: { host: '127.0.0.1' },
});
