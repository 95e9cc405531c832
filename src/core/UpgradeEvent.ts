import { event } from '../../engine';

export const UpgradeEvent = {
  POGRESS: event<[text: string]>('UPGRADE_POGRESS'),
  /** What this game hasn't loaded yet will never come: its place has a newer one. */
  REPLACED: event('UPGRADE_REPLACED'),
  UPGRADE_FINISH: event('UPGRADE_FINISH'),
  UPDATE_VERSION: event('UPGRADE_UPDATE_VERSION'),
  REMOTE_CONFIG_INIT: event('REMOTE_CONFIG_INIT'),
  VERIFY_ASSET_PROGRESS: event<[ratio: number]>('VERIFY_ASSET_PROGRESS'),
  VERIFY_ASSET_FINISH: event('VERIFY_ASSET_FINISH'),
};
