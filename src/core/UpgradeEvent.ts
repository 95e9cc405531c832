import { event } from '../../engine';

export const UpgradeEvent = {
  POGRESS: event<[text: string]>('UPGRADE_POGRESS'),
  /**
   * A newer version has replaced the game on the server: whatever isn't loaded yet can no longer be
   * fetched.
   */
  REPLACED: event('UPGRADE_REPLACED'),
  UPGRADE_FINISH: event('UPGRADE_FINISH'),
  UPDATE_VERSION: event('UPGRADE_UPDATE_VERSION'),
  REMOTE_CONFIG_INIT: event('REMOTE_CONFIG_INIT'),
  VERIFY_ASSET_PROGRESS: event<[ratio: number]>('VERIFY_ASSET_PROGRESS'),
  VERIFY_ASSET_FINISH: event('VERIFY_ASSET_FINISH'),
};
