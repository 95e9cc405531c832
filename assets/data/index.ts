import type { Data, DataFile } from '../../src/dataEnum/tables';
import { AdEData } from './AdEData';
import * as adventure from './adventure';
import * as arena from './arena';
import { ChatAdornEData } from './ChatAdornEData';
import * as charges from './charges';
import * as chat from './chat';
import * as dungeons from './dungeons';
import { EffectEData } from './EffectEData';
import * as evolution from './evolution';
import * as friends from './friends';
import { GameEData } from './GameEData';
import { TalentGemEData } from './gems';
import * as growthFund from './growthFund';
import * as guide from './guide';
import { ItemEData } from './ItemEData';
import * as invitations from './invitations';
import { JumpEData } from './JumpEData';
import { LevelEData } from './LevelEData';
import { LoginRewardEData } from './LoginRewardEData';
import { PlantsugEData } from './lineUps';
import { ModEData } from './ModEData';
import { MonEData } from './MonEData';
import { PlantEData } from './PlantEData';
import { PlantSubEData } from './PlantSubEData';
import { RoleEData } from './RoleEData';
import { SkillEData } from './SkillEData';
import * as seasons from './seasons';
import * as shop from './shop';
import * as small from './small';
import * as tasks from './tasks';
import * as union from './union';

/**
 * The game's data, file by file. The tables are declared in `src/dataEnum/tables`, which also
 * defines what the build checks. Files and tables without rows are packed empty, and
 * `…BidUniqueEData` is derived.
 */
export const dataFiles: { [File in DataFile]?: Data<File> } = {
  ...adventure,
  ...dungeons,
  ...evolution,
  ...arena,
  ...charges,
  ...chat,
  ...friends,
  ...growthFund,
  ...guide,
  ...invitations,
  ...seasons,
  ...shop,
  ...small,
  ...tasks,
  ...union,
  AdEData,
  ChatAdornEData,
  EffectEData,
  GameEData,
  ItemEData,
  JumpEData,
  LevelEData,
  LoginRewardEData,
  ModEData,
  MonEData,
  PlantEData,
  PlantSubEData,
  PlantsugEData,
  RoleEData,
  SkillEData,
  TalentGemEData,
};
