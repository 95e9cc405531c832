import { Node } from './Node';

/** Root of everything that runs and is drawn. Contains the node "Canvas". */
export const scene = new Node('Scene');
scene.live = true;
scene.setAnchor(0);

/** As large as the screen; holds the start-up component and all views. */
export const canvas = new Node('Canvas');
scene.addChild(canvas);
