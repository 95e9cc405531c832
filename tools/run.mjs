/**
 * Runs a task from this folder: `node tools/run.mjs test`. It is plain JavaScript without package
 * imports, because on a fresh clone it has to install them first.
 */
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));

const read = (file) => JSON.parse(readFileSync(file, 'utf8'));
const packages = (file) => read(file).packages;

// The same as `engines` in package.json.
const [major, minor] = process.versions.node.split('.').map(Number);
if (!(major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19))) {
  console.error(`This needs Node 20.19, or 22.12 or later. You have ${process.version}.`);
  process.exit(1);
}

function installed() {
  const receipt = 'node_modules/.package-lock.json';
  if (!existsSync(receipt)) return false;
  const present = packages(receipt);
  return Object.entries(packages('package-lock.json')).every(
    ([path, { version, optional }]) =>
      path === '' || optional || present[path]?.version === version,
  );
}

if (!installed()) {
  console.log('Installing packages …');
  // On Windows, npm is a script that only a shell can run.
  const { status } = spawnSync('npm ci --include=dev --no-audit --no-fund', {
    shell: true,
    stdio: ['ignore', 'inherit', 'inherit'],
  });
  if (status !== 0) {
    console.error('The packages could not be installed. See the lines above.');
    process.exit(1);
  }
}

const [task, ...options] = process.argv.slice(2);
// If tsx loaded Vite, and so compiled it anew, that would take 140 MB more. The game server runs
// without it.
if (task !== 'start') await import('vite');
const { register } = await import('tsx/esm/api');
register();
const { default: run } = await import(`./${task}.ts`);
try {
  await run(options);
} catch (error) {
  if (!/^ERR_(PARSE_ARGS|MISUSE)/.test(error?.code)) throw error;
  console.error(error.message);
  process.exit(1);
}
