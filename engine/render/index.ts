export { showScene, startBrowser } from './startBrowser';
export { picturesArrived } from './textures';
export { writeOnPage } from './writeOnPage';
