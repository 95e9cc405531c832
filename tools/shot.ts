import { parseArgs } from 'node:util';
import { call, Workbench } from './page';

const usage = `npm run shot -- <view or prefab> [options]
  --data '{"name":"A"}'  texts, by the names of their nodes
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
        const page = await workbench.page({ viewport, deviceScaleFactor: Number(values.scale) });
        const wanted: Shot = { view, data, language, wait: Number(values.wait) };
        await call(page, 'tools/shot/page.ts', 'show', wanted);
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
