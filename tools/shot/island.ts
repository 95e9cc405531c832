import type { Page } from 'playwright-core';

/** For a phone 393 pixels wide, in its pixels. */
const INSETS = { top: 59, bottom: 34 };
const BAR =
  'position:fixed;left:50%;transform:translateX(-50%);background:#000;pointer-events:none';

/** Tells the page that an island and a home bar cover part of it, and draws them. */
export async function addIsland(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setSafeAreaInsetsOverride', { insets: INSETS });
  await page.evaluate((bar) => {
    for (const place of [
      'top:11px;width:126px;height:37px;border-radius:19px',
      'bottom:8px;width:139px;height:5px;border-radius:3px',
    ]) {
      const drawn = document.createElement('div');
      drawn.style.cssText = `${bar};z-index:1;${place}`;
      document.body.append(drawn);
    }
  }, BAR);
}
