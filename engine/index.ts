export * from './core/clock';
export * from './core/Emitter';
export * from './core/EngineObject';
export * from './core/errors';
export * from './core/registry';
export * from './input/TouchDispatcher';
export * from './input/TouchEvent';
export * from './input/TouchListeners';
export * from './math/Color';
export * from './math/Matrix';
export * from './math/Rect';
export * from './math/Vec2';
export * from './platform';
export * from './prefab/copy';
export * from './prefab/handler';
export * from './prefab/instantiate';
export * from './prefab/Prefab';
export * from './prefab/spec';
export * from './resources';
export * from './scene/Component';
export * from './scene/changes';
export * from './scene/frame';
export * from './scene/Node';
export * from './scene/scene';
export * from './scene/settle';
export * from './scene/Transform';
export * from './scene/Tween';
export { finishTweens, stopTweens } from './scene/tweens';
export * from './screen';
export * from './visual/Alignment';
export * from './visual/Atlas';
export * from './visual/Beam';
export * from './visual/Clip';
export * from './visual/ClipPlayer';
export * from './visual/ClipState';
export * from './visual/Drawable';
export * from './visual/Drawing';
export * from './visual/Frame';
export * from './visual/Graphics';
export * from './visual/Label';
export * from './visual/Layout';
export * from './visual/Mask';
export * from './visual/Material';
export * from './visual/RichText';
export * from './visual/Skeleton';
export * from './visual/Sprite';
export * from './visual/TextBase';
export * from './visual/text/fonts';
export { escapeMarkup } from './visual/text/markup';
export {
  forgetMeasures,
  type Measure,
  measureByTable,
  measureText,
  useMeasure,
} from './visual/text/measure';
export * from './visual/text/TextLayout';
export * from './widgets';
