import { BaseView } from '../../../../src/ui/BaseView';
import { screen } from '../../kit';
import { titleGarden, titleLogo } from '../../titleGarden';

/** Stands there while the game starts, on platforms that ask for it. */
export default screen({ with: BaseView }, { garden: titleGarden(), name: titleLogo() });
