import { Component, register } from '../../engine';

/**
 * Marks what starts, pays for or gives up something. `SecondTaps` keeps taps from it that can only have been
 * meant for what stood there before. Off while a tap does something else.
 */
export class Weighty extends Component {}

register({ Weighty });
