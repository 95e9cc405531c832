export { button, iconButton, press, signButton } from './buttons';
export * from './cells';
export * from './choices';
export * from './fields';
export { type Children, column, fill, grid, line, node, type Props, parts } from './node';
export * from './pictures';
export * from './texts';
export * from './values';
export * from './windows';
