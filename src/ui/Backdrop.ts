import { Component, register } from '../../engine';

/** The ground of a view that covers the whole screen. */
export class Backdrop extends Component {}

register({ Backdrop });
