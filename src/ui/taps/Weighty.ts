import { Component, register } from '../../../engine';

/**
 * Marks anything that starts something, pays for it or gives it up. `SecondTaps` shields it from
 * taps meant for whatever was there before. Disable it while a tap does something harmless.
 */
export class Weighty extends Component {}

register({ Weighty });
