import { spawn } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';
import buildAssets from './assets';
import { findChromium } from './chromium';

/** Left alone, the tools colour log files, too. */
const colours = process.stdout.isTTY ? '--colors=force' : '--colors=off';
if (!process.stdout.isTTY) process.env.NO_COLOR = '1';

interface Outcome {
  passed: number;
  failed: number;
}

function run(command: string, ...options: string[]): Promise<boolean> {
  const child = spawn(`node_modules/.bin/${command}`, options, {
    stdio: ['ignore', 'inherit', 'inherit'],
  });
  return new Promise((resolve, reject) => {
    child.on('error', reject);
    child.on('close', (code) => resolve(code === 0));
  });
}

/** A step without tests of its own counts only when it fails. */
async function check(done: Promise<boolean>): Promise<Outcome> {
  return { passed: 0, failed: (await done) ? 0 : 1 };
}

async function tests(config: string): Promise<Outcome> {
  const file = '.build/tests.json';
  rmSync(file, { force: true });
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${file}`];
  const good = await run('vitest', 'run', '--config', config, ...reporters);
  const report = JSON.parse(readFileSync(file, 'utf8'));
  // A file that doesn't even load has no tests to count.
  const failed = Math.max(report.numFailedTests, good ? 0 : 1);
  return { passed: report.numPassedTests, failed };
}

const steps: [string, () => Promise<Outcome>][] = [
  ['format and lint', () => check(run('biome', 'ci', '--error-on-warnings', colours))],
  ['types', () => check(run('tsc', '--project', '.'))],
  ['pictures and sounds', () => check(buildAssets().then(() => true))],
  ['headless tests', () => tests('vitest.config.ts')],
  ['client', () => check(run('vite', 'build', '--logLevel', 'warn'))],
  ['Chromium', () => check(Promise.resolve(Boolean(findChromium())))],
  ['browser tests', () => tests('test/e2e/vitest.config.ts')],
];

/** Everything that must hold before a change lands. Later steps run even if one fails. */
export default async function test(): Promise<void> {
  const total = { passed: 0, failed: 0 };
  const times: string[] = [];
  for (const [name, step] of steps) {
    console.log(`\n— ${name}`);
    const start = performance.now();
    const { passed, failed } = await step().catch((error) => {
      console.error(error instanceof Error ? error.message : error);
      return { passed: 0, failed: 1 };
    });
    total.passed += passed;
    total.failed += failed;
    const seconds = ((performance.now() - start) / 1000).toFixed(1);
    times.push(`${seconds.padStart(6)} s  ${name}${failed > 0 ? ': failed' : ''}`);
  }
  console.log(`\n${times.join('\n')}\n\n${total.passed} passed, ${total.failed} failed`);
  process.exitCode = total.failed > 0 ? 1 : 0;
}
