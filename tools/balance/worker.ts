import { parentPort } from 'node:worker_threads';
import { Arena, type Match } from './Arena';

/** A thread that plays the matches sent to it. The client loads in parts, so this can't wait. */
const opening = Arena.open();

parentPort?.on('message', async (match: Match) => {
  parentPort?.postMessage((await opening).play(match));
});
