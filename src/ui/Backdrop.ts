import { Component, register } from '../../engine';

/** The background of a full-screen view. */
export class Backdrop extends Component {}

register({ Backdrop });
