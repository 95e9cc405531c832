/*
 * Bundles the worker's code, starts threads with it and spreads matches over them. The pool comes
 * from `open`, can `play` one list after another, and ends its threads with `close`.
 */
import { pathToFileURL } from 'node:url';
import { Worker } from 'node:worker_threads';
import { build } from 'vite';
import type { Match, Outcome } from './Arena';

const OUT = '.build/balance';

/** Threads that play matches side by side. */
export class Pool {
  private constructor(private readonly workers: readonly Worker[]) {}

  /** Bundles the client as it stands now. */
  static async open(threads: number): Promise<Pool> {
    await build({
      logLevel: 'warn',
      build: { ssr: 'tools/balance/worker.ts', outDir: OUT, copyPublicDir: false },
    });
    const file = new URL(`${OUT}/worker.js`, pathToFileURL(`${process.cwd()}/`));
    return new Pool(Array.from({ length: threads }, () => new Worker(file, { stdout: true })));
  }

  async close(): Promise<void> {
    await Promise.all(this.workers.map((worker) => worker.terminate()));
  }

  /** In the order of the matches. */
  async play(matches: readonly Match[]): Promise<Outcome[]> {
    const outcomes: Outcome[] = [];
    // All workers draw from this one iterator, so each match is handed out once, and a worker with
    // short battles simply takes more of them.
    const left = matches.entries();
    await Promise.all(
      this.workers.map(async (worker) => {
        for (const [i, match] of left) outcomes[i] = await this.ask(worker, match);
      }),
    );
    return outcomes;
  }

  private ask(worker: Worker, match: Match): Promise<Outcome> {
    return new Promise((resolve, reject) => {
      worker.once('error', reject);
      // An answer doesn't say which match it belongs to, so a worker may have only one at a time.
      worker.once('message', (outcome: Outcome) => {
        worker.off('error', reject);
        resolve(outcome);
      });
      worker.postMessage(match);
    });
  }
}
