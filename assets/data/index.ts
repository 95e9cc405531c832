import type { Data, DataFile } from '../../src/dataEnum/tables';
import { AdEData } from './AdEData';
import * as adventure from './adventure';
import { ChatAdornEData } from './ChatAdornEData';
import * as dungeons from './dungeons';
import { EffectEData } from './EffectEData';
import * as evolution from './evolution';
import { GameEData } from './GameEData';
import { TalentGemEData } from './gems';
import { ItemEData } from './ItemEData';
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
import * as small from './small';

/**
 * The game's data, file by file. Tables are declared in `src/dataEnum/tables`, which also tells what
 * the build checks; files and tables without rows are packed empty, and `…BidUniqueEData` is derived.
 */
export const dataFiles: { [File in DataFile]?: Data<File> } = {
  ...adventure,
  ...dungeons,
  ...evolution,
  ...small,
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
