import { parentPort } from 'node:worker_threads';
import type { Life } from './Gardener';
import { play } from './play';

/** A thread that plays the lives sent to it. */
parentPort?.on('message', (life: Life) => parentPort?.postMessage(play(life)));
