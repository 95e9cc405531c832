import { CliModIndex as Mod } from '../../../dataEnum/ModEDataEnum';
import { Setting } from '../../common/unlocks/Setting';

/** The page of the friends, and its first tab. */
Setting.add(Mod.MAIN_SOCIAL, { redPoint: {} });
Setting.add(Mod.FRIEND, { redPoint: {} });
