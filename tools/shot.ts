import { parseArgs } from 'node:util';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { PagePlayer } from './PagePlayer';
import { call, Workbench } from './page';

const usage = `npm run shot -- <view or prefab> [options]
  --data '{"name":"A"}'  texts, by the names of their nodes; for a view of \`UIID\` its arguments
  --play                 plays the game with its server and opens the view on the main screen
  --size 390x844,all     window sizes (720x1280); "all" adds small and large phones and a tablet
  --language ch,en       languages, one picture each
  --scale 2              pixels of the screen for each pixel of the page
  --wait 500             milliseconds of play before the picture is taken
  --out folder           where the pictures go (.build/shots)`;

const allSizes = ['320x568', '390x844', '768x1024', '720x1280'];

/** What the page shows: `show` in tools/shot/page.ts draws it. */
export interface Shot {
  view: string;
  data: unknown;
  language: string | undefined;
  wait: number;
}

/** What a new player sees on the main screen. */
async function played(
  workbench: Workbench,
  look: BrowserContextOptions,
  shot: Shot,
): Promise<Page> {
  const locale = shot.language === 'ch' ? 'zh-CN' : 'en';
  const page = await workbench.page({ ...look, locale }, '');
  const player = new PagePlayer(page);
  await player.register(`Rose${Date.now()}`);
  await player.open(shot.view, (shot.data ?? undefined) as object | undefined);
  // The server's answers, the pictures and the opening.
  await page.waitForTimeout(1000 + shot.wait);
  return page;
}

async function drawn(workbench: Workbench, look: BrowserContextOptions, shot: Shot): Promise<Page> {
  const page = await workbench.page(look);
  await call(page, 'tools/shot/page.ts', 'show', shot);
  return page;
}

function sizes(text: string): { width: number; height: number }[] {
  const names = text.split(',').flatMap((name) => (name === 'all' ? allSizes : [name]));
  return [...new Set(names)].map((name) => {
    const [width = Number.NaN, height = Number.NaN] = name.split('x').map(Number);
    if (!(width > 0 && height > 0)) throw new Error(`--size ${name}: write it like 390x844.`);
    return { width, height };
  });
}

/** Renders a view in real Chromium and prints where the pictures are. */
export default async function shot(options: string[]): Promise<void> {
  const { values, positionals } = parseArgs({
    args: options,
    allowPositionals: true,
    options: {
      data: { type: 'string', default: 'null' },
      size: { type: 'string', default: '720x1280' },
      language: { type: 'string' },
      scale: { type: 'string', default: '1' },
      wait: { type: 'string', default: '0' },
      play: { type: 'boolean', default: false },
      out: { type: 'string', default: '.build/shots' },
    },
  });
  const [view] = positionals;
  if (!view) {
    console.error(usage);
    process.exitCode = 1;
    return;
  }

  const data: unknown = JSON.parse(values.data);
  const viewports = sizes(values.size);
  const languages = values.language?.split(',') ?? [undefined];
  const workbench = await Workbench.open();
  try {
    for (const viewport of viewports) {
      for (const language of languages) {
        const look = { viewport, deviceScaleFactor: Number(values.scale) };
        const wanted: Shot = { view, data, language, wait: Number(values.wait) };
        const page = await (values.play ? played : drawn)(workbench, look, wanted);
        const size = `${viewport.width}x${viewport.height}`;
        const name = [view.replaceAll('/', '-'), size, language].filter(Boolean).join('-');
        const path = `${values.out}/${name}.png`;
        await page.screenshot({ path });
        await page.close();
        console.log(path);
      }
    }
  } finally {
    await workbench.close();
  }
}
