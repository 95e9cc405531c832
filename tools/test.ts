import { spawn } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import buildAssets from './assets';
import { Transcript } from './Transcript';

/** By default, the tools would colour log files, too. */
const inColour = process.stdout.isTTY;
const colours = inColour ? '--colors=force' : '--colors=off';
const env = { ...process.env, ...(inColour ? { FORCE_COLOR: '1' } : { NO_COLOR: '1' }) };

const names = [
  'format and lint',
  'types',
  'pictures and sounds',
  'Chromium',
  'client',
  'headless tests',
  'browser tests',
] as const;
type Name = (typeof names)[number];

interface Outcome {
  passed: number;
  failed: number;
}

/** Everything that must pass before a change lands. Later steps run even if one fails. */
export default async function test(): Promise<void> {
  const transcript = new Transcript(names);
  const total = { passed: 0, failed: 0 };
  const times = new Map<Name, string>();

  async function step(name: Name, work: () => Promise<Outcome>): Promise<void> {
    const start = performance.now();
    const { passed, failed } = await work().catch((error) => {
      transcript.say(name, `${error instanceof Error ? error.message : error}\n`);
      return { passed: 0, failed: 1 };
    });
    total.passed += passed;
    total.failed += failed;
    const seconds = ((performance.now() - start) / 1000).toFixed(1);
    times.set(name, `${seconds.padStart(6)} s  ${name}${failed > 0 ? ': failed' : ''}`);
    transcript.end(name);
  }

  function run(name: Name, command: string, ...options: string[]): Promise<boolean> {
    // On Windows, the commands of packages are scripts that only a shell can run.
    const line = [command, ...options].join(' ');
    const child = spawn(line, { shell: true, stdio: ['ignore', 'pipe', 'pipe'], env });
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding('utf8').on('data', (text) => transcript.say(name, text));
    }
    return new Promise((resolve, reject) => {
      child.on('error', reject);
      child.on('close', (code) => resolve(code === 0));
    });
  }

  /** A step without tests of its own counts only when it fails. */
  const check = (name: Name, command: string, ...options: string[]) =>
    step(name, async () => {
      const isGood = await run(name, command, ...options);
      return { passed: 0, failed: isGood ? 0 : 1 };
    });

  const tests = (name: Name, config: string, ...options: string[]) =>
    step(name, async () => {
      const file = `.build/${name.replace(' ', '-')}.json`;
      rmSync(file, { force: true });
      const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${file}`];
      const all = ['run', '--config', config, ...reporters, ...options];
      const isGood = await run(name, bin('vitest'), ...all);
      const report = JSON.parse(readFileSync(file, 'utf8'));
      // A file that fails to load has no tests to count.
      const failed = Math.max(report.numFailedTests, isGood ? 0 : 1);
      return { passed: report.numPassedTests, failed };
    });

  const pictures = step('pictures and sounds', async () => {
    await buildAssets();
    return { passed: 0, failed: 0 };
  });
  await Promise.all([
    check('format and lint', bin('biome'), 'ci', '--error-on-warnings', colours),
    check('types', bin('tsc'), '--project', '.'),
    // The browser needs the other processors: more workers would only get in each other's way.
    tests('headless tests', 'vitest.config.ts', '--maxWorkers=60%'),
    Promise.all([
      check('Chromium', 'node', 'tools/run.mjs', 'chromium'),
      pictures.then(() => check('client', bin('vite'), 'build', '--logLevel', 'warn')),
    ]).then(() => tests('browser tests', 'test/e2e/vitest.config.ts')),
  ]);

  const lines = names.map((name) => times.get(name)).join('\n');
  console.log(`\n${lines}\n\n${total.passed} passed, ${total.failed} failed`);
  process.exitCode = total.failed > 0 ? 1 : 0;
}

const bin = (command: string) => join('node_modules', '.bin', command);
