export { startBrowser } from './startBrowser';
export { picturesArrived } from './textures';
