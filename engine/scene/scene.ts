import { Node } from './Node';

/** Root of everything that runs and is drawn. Holds the node "Canvas". */
export const scene = new Node('Scene');
scene.live = true;
scene.setAnchor(0);

/** Fits the screen; the start-up component and all views stand on it. */
export const canvas = new Node('Canvas');
scene.addChild(canvas);
