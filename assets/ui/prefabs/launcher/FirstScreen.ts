import { BaseView } from '../../../../src/ui/BaseView';
import { screen } from '../../kit';
import { titleGarden, titleLogo } from '../../titleGarden';

/** Shown while the game starts, on platforms that require it. */
export default screen({ with: BaseView }, { garden: titleGarden(), name: titleLogo() });
