/*
 * Attaches LoginTouchView to a screen that has no children.
 */
import { LoginTouchView } from '../../../../src/features/start/login/LoginTouchView';
import { screen } from '../../kit';

export default screen({ with: LoginTouchView });
