import {
  clock,
  files,
  HotUpdateCode,
  type HotUpdateEvent,
  HotUpdateManager,
  log,
  type ManifestAsset,
  openAddress,
  raise,
  storage,
} from '../../engine';
import { Config } from '../Config';
import { EventMgr } from '../core/EventMgr';
import { HttpUtil } from '../core/HttpUtil';
import { resLoader } from '../core/resLoader';
import { UpgradeEvent } from '../core/UpgradeEvent';
import { langEnum } from '../dataEnum/LangEnum';
import { ChannelSDKClr } from '../platform/sdk/ChannelSDKClr';
import { roadDialog } from '../ui/roadDialog';
import { UIID } from '../ui/UIID';
import { ErrorReporter } from '../util/ErrorReporter';
import { gameUtil } from '../util/gameUtil';
import { Version } from '../Version';
import { type RemoteData, storeRemoteConfig } from './remoteConfig';
import { updateCache, versionOf } from './updateCache';
import { verifyFiles } from './verifyFiles';

const MANIFEST_ERRORS: ReadonlySet<HotUpdateCode> = new Set([
  HotUpdateCode.NO_LOCAL_MANIFEST,
  HotUpdateCode.MANIFEST_DOWNLOAD_FAILED,
  HotUpdateCode.MANIFEST_PARSE_FAILED,
]);

const RESTART_DELAY_MS = 200;

/** A negative result means that the second version is newer. */
export function versionCompare(a: string, b: string): number {
  const theirs = b.split('.');
  const mine = a.split('.');
  for (const [i, part] of mine.entries()) {
    const difference = Number.parseInt(part, 10) - Number.parseInt(theirs[i] ?? '0', 10);
    if (difference !== 0) return difference;
  }
  return theirs.length > mine.length ? -1 : 0;
}

const textOf = (key: string, ...values: number[]) => gameUtil.getI18nString(key, ...values) ?? '';

/** Shows a message in the launcher. */
function show(key: string, ...values: number[]): void {
  EventMgr.emit(UpgradeEvent.POGRESS, textOf(key, ...values));
}

/**
 * Updates the game's files to the version announced by the start-up service, before the player logs
 * in. Ends with `UPGRADE_FINISH`, a restart with the new files, or a dialog that leads on.
 */
class Upgrader {
  private _finish = false;
  private _onFinish: (() => void) | null = null;
  private _am: HotUpdateManager | null = null;
  private retryTimes = 0;
  /** The progress shown, as a fraction: it never goes back. */
  private progress = 0;
  private diffAsset: [path: string, asset: ManifestAsset][] = [];

  /** Whether the update has ended without a restart. */
  get finish(): boolean {
    return this._finish;
  }

  get updating(): boolean {
    return this._am?.updating ?? false;
  }

  upgrade(onFinish?: () => void): void {
    this._finish = false;
    this._onFinish = onFinish ?? null;
    this.verifyVersion();
  }

  /** Discards downloaded files that are older than the app itself. */
  private verifyVersion(): void {
    this.loadManifest('version', (text, version) => {
      const { versionPath } = updateCache;
      if (files.exists(versionPath)) {
        const cached = versionOf(files.readText(versionPath));
        if (!cached || cached.lessThan(version)) {
          this.clearCache();
          return;
        }
        Config.LVersion = cached;
      } else {
        Config.LVersion = version;
        files.writeText(versionPath, text);
      }
      this.prepareURL();
    });
  }

  private prepareURL(): void {
    EventMgr.emit(UpgradeEvent.UPDATE_VERSION);
    show(langEnum.UI_LAUNCHER_LOAD);
    const url = Config.mixUrl(Config.CheckURL ?? '', { Language: gameUtil.LANGUAGE });
    HttpUtil.xhrGet(
      url,
      (text) => this.parseURL(text),
      () => this.parseURLFailed(),
    );
  }

  private parseURL(text: string): void {
    let data: RemoteData | null = null;
    try {
      if (text) data = JSON.parse(text);
      if (data && !data.server_url) throw new Error('there is no server_url');
    } catch (error) {
      log.error(`parseURL Faild:${text} error:${error instanceof Error ? error.message : error}`);
      data = null;
    }
    if (!data) {
      this.parseURLFailed();
      return;
    }
    storeRemoteConfig(data);
    EventMgr.emit(UpgradeEvent.REMOTE_CONFIG_INIT);
    ErrorReporter.register();
    this.compareRVersion();
  }

  private parseURLFailed(): void {
    this.tryRestart(textOf(langEnum.UI_CHECK_URL_ERROR));
  }

  compareRVersion(): void {
    const { LVersion, RVersion } = Config;
    if (Config.IsXYX || !LVersion || !RVersion) this.upgradeFinish();
    else if (LVersion.isReSetup(RVersion)) this.askForNewApp();
    else if (LVersion.lessThan(RVersion)) this.tryUpgrade();
    else this.upgradeFinish();
  }

  /** If there is nowhere to store an update, the player continues with the current version. */
  private tryUpgrade(): void {
    const decide = (canKeep: boolean) =>
      clock.between(() => {
        if (canKeep) this.guard(() => this.prepareUpgrade());
        else this.upgradeFinish();
      });
    files.canKeep().then(decide, () => decide(false));
  }

  /** The dialog has no close button and stays open: the app must be reinstalled. */
  private askForNewApp(): void {
    const download = () => openAddress(Config.mixUrl(Config.APPURL ?? ''));
    const stays = { id: UIID.UIUpgradeNotify, autoClose: false };
    roadDialog(textOf(langEnum.UI_HUANBAO), download, stays);
  }

  private prepareUpgrade(): void {
    this.retryTimes = 3;
    this.progress = 0;
    if (updateCache.cameInVain(String(Config.RVersion))) {
      this.giveUp();
      return;
    }
    const { projectPath } = updateCache;
    if (!files.exists(projectPath)) {
      this.loadManifest('project', (text) => {
        files.writeText(projectPath, text);
        this.checkUpgrade();
      });
      return;
    }
    const version = versionOf(files.readText(projectPath));
    if (!version) this.clearCache();
    // The game was closed after the last update, before its files were verified.
    else if (Config.LVersion?.lessThan(version)) this.verifyAssets(() => this.checkUpgrade());
    else this.checkUpgrade();
  }

  private checkUpgrade(): void {
    const { folder, projectPath } = updateCache;
    updateCache.modifyManifest(projectPath);
    const manager = new HotUpdateManager(folder);
    manager.compareVersions = versionCompare;
    if (!manager.loadLocalManifest(updateCache.readManifest(projectPath))) {
      this.manifestFailed();
      return;
    }
    this._am = manager;
    manager.onEvent = (event) => this.onCheckEvent(event, manager);
    manager.checkUpdate();
  }

  private onCheckEvent({ code }: HotUpdateEvent, manager: HotUpdateManager): void {
    if (MANIFEST_ERRORS.has(code)) this.manifestFailed();
    else if (code === HotUpdateCode.UP_TO_DATE) this.upgradeFinish();
    else if (code === HotUpdateCode.NEW_VERSION) {
      show(langEnum.UI_MANIFEST_NEW);
      manager.onEvent = (event) => this.onUpdateEvent(event, manager);
      manager.update();
    }
  }

  private onUpdateEvent({ code, ratio }: HotUpdateEvent, manager: HotUpdateManager): void {
    if (MANIFEST_ERRORS.has(code)) this.manifestFailed();
    else if (code === HotUpdateCode.NEW_VERSION) this.diffAsset = this.getDiffAssets();
    else if (code === HotUpdateCode.PROGRESS) {
      this.progress = Math.max(ratio, this.progress);
      show(langEnum.UI_LAUNCHER_LOAD_PRO, gameUtil.toDecimal(100 * this.progress, 1));
    } else if (code === HotUpdateCode.UP_TO_DATE) this.upgradeFinish();
    else if (code === HotUpdateCode.UPDATE_FINISHED) this.guard(() => this.downloaded(manager));
    else if (code === HotUpdateCode.UPDATE_FAILED) {
      if (this.retryTimes-- >= 0) manager.downloadFailed();
      else this.giveUp();
    }
  }

  /** Leaves out archives: they are removed once unpacked, so there is nothing to verify. */
  private getDiffAssets(): [path: string, asset: ManifestAsset][] {
    const old = updateCache.readManifest(updateCache.projectPath);
    const latest = updateCache.readManifest(updateCache.newProjectPath);
    if (!old || !latest) return [];
    return latest.changedSince(old).filter(([, { compressed }]) => !compressed);
  }

  private downloaded(manager: HotUpdateManager): void {
    const former = Config.LVersion;
    manager.onEvent = null;
    Config.LVersion = new Version(String(Config.RVersion));
    EventMgr.emit(UpgradeEvent.UPDATE_VERSION);
    show(langEnum.UI_UPGRADE_COMPLETED);
    if (this.diffAsset.length > 0) show(langEnum.UI_VERIFY_ASSET);
    const { folder } = updateCache;
    const keep = () =>
      files.keep(folder).then(
        () => clock.between(() => this.guard(() => this.restartOn(manager))),
        (error) => clock.between(() => this.playOn(former, error)),
      );
    verifyFiles(folder, this.diffAsset, keep, () => this.clearCache());
  }

  /** Continues without the update, for example because the browser's storage is full. */
  private playOn(version: Version | undefined, error: unknown): void {
    raise(error);
    Config.LVersion = version;
    EventMgr.emit(UpgradeEvent.UPDATE_VERSION);
    this.upgradeFinish();
  }

  /** Only verified files are used for the next start; until then, it would run the old version. */
  private restartOn(manager: HotUpdateManager): void {
    const version = String(Config.LVersion);
    updateCache.putInFront(manager.localManifest?.searchPaths ?? []);
    updateCache.modifyManifest(updateCache.versionPath);
    updateCache.expectVersion(version);
    storage.set('HotVersion', version);
    clock.after(RESTART_DELAY_MS, () => ChannelSDKClr.restart());
  }

  private giveUp(): void {
    this.tryRestart(textOf(langEnum.UI_MANIFEST_FAIL_SKIP));
  }

  /** Verifies all files in the cache. */
  verifyAssets(done: () => void): void {
    const { folder, projectPath } = updateCache;
    const assets = Object.entries(updateCache.readManifest(projectPath)?.data.assets ?? {});
    const present = assets.filter(([path]) => files.exists(folder + path));
    verifyFiles(folder, present, done, () => this.clearCache());
  }

  private upgradeFinish(): void {
    this._finish = true;
    if (this._am) this._am.onEvent = null;
    updateCache.approve();
    show(langEnum.UI_MANIFEST_NEWEST);
    this._onFinish?.();
    EventMgr.emit(UpgradeEvent.UPGRADE_FINISH);
  }

  clearCache(): void {
    if (updateCache.clear()) ChannelSDKClr.restart();
    else this.giveUp();
  }

  private manifestFailed(): void {
    show(langEnum.UI_NOT_LOCAL_MANIFEST);
    this.tryRestart(textOf(langEnum.UI_NOT_LOCAL_MANIFEST));
  }

  /** Shows a dialog that the player can't get past; its only button restarts the game. */
  tryRestart(desc: string): void {
    roadDialog(desc, () => ChannelSDKClr.restart());
  }

  /** Loads one of the manifests that ship with the app. */
  private loadManifest(name: string, done: (text: string, version: Version) => void): void {
    resLoader.loadRes(name, 'text', (_error, text) => {
      const version = versionOf(text);
      if (text && version) this.guard(() => done(text, version));
      else this.tryRestart(textOf(langEnum.UI_NOT_LOCAL_MANIFEST));
    });
  }

  /** If the disk is full or broken, the player must be told. */
  private guard(step: () => void): void {
    try {
      step();
    } catch (error) {
      raise(error);
      this.manifestFailed();
    }
  }
}

export const Upgrade = new Upgrader();
