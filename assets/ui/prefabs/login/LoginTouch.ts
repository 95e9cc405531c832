import { LoginTouchView } from '../../../../src/mod/login/LoginTouchView';
import { screen } from '../../kit';

export default screen({ with: LoginTouchView });
