import { pathToFileURL } from 'node:url';
import { Worker } from 'node:worker_threads';
import { build } from 'vite';

/** Threads working in parallel: each answers a task, sent as a message, with its result. */
export class Pool<Task, Result> {
  private constructor(private readonly workers: readonly Worker[]) {}

  /** Bundles the current version of the folder's `worker.ts`. */
  static async open<Task, Result>(folder: string, threads: number): Promise<Pool<Task, Result>> {
    const outDir = `.build/${folder}`;
    await build({
      logLevel: 'warn',
      build: { ssr: `tools/${folder}/worker.ts`, outDir, copyPublicDir: false },
    });
    const file = new URL(`${outDir}/worker.js`, pathToFileURL(`${process.cwd()}/`));
    return new Pool(Array.from({ length: threads }, () => new Worker(file, { stdout: true })));
  }

  async close(): Promise<void> {
    await Promise.all(this.workers.map((worker) => worker.terminate()));
  }

  /** Returns the results in the order of the tasks. */
  async run(tasks: readonly Task[]): Promise<Result[]> {
    const results: Result[] = [];
    const left = tasks.entries();
    await Promise.all(
      this.workers.map(async (worker) => {
        for (const [i, task] of left) results[i] = await this.ask(worker, task);
      }),
    );
    return results;
  }

  private ask(worker: Worker, task: Task): Promise<Result> {
    return new Promise((resolve, reject) => {
      worker.once('error', reject);
      worker.once('message', (result: Result) => {
        worker.off('error', reject);
        resolve(result);
      });
      worker.postMessage(task);
    });
  }
}
