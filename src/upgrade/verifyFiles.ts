import { clock, files, type ManifestAsset, md5 } from '../../engine';
import { EventMgr } from '../core/EventMgr';
import { UpgradeEvent } from '../core/UpgradeEvent';

/** Ms over which the checks of one pass are spread, so that the launcher keeps moving. */
const VERIFY_TIME = 1000;

/** Compares files with their digests. A missing or different file ends the pass. */
export function verifyFiles(
  folder: string,
  assets: readonly (readonly [path: string, asset: ManifestAsset])[],
  done: () => void,
  failed: () => void,
): void {
  const count = assets.length;
  if (count === 0) {
    done();
    return;
  }
  let passed = 0;
  const test = (path: string, digest: string) => {
    if (!files.exists(path) || md5(files.readBytes(path)) !== digest) {
      for (const timer of timers) timer.cancel();
      failed();
      return;
    }
    passed++;
    EventMgr.emit(UpgradeEvent.VERIFY_ASSET_PROGRESS, passed / count);
    if (passed < count) return;
    EventMgr.emit(UpgradeEvent.VERIFY_ASSET_FINISH);
    done();
  };
  const timers = assets.map(([path, asset], i) =>
    clock.after((i * VERIFY_TIME) / count, () => test(folder + path, asset.md5)),
  );
}
