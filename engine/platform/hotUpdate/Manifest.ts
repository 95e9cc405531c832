import { asFolder, staysInside } from '../files';

export interface ManifestAsset {
  /** MD5 of the file's bytes, in lowercase hexadecimal. */
  readonly md5: string;
  readonly size?: number;
  /** The file is an archive, to be unpacked in place and then removed. */
  readonly compressed?: boolean;
}

export interface ManifestData {
  version: string;
  /** Where the files are. Without it, an update uses the address in the local manifest. */
  baseUrl: string;
  remoteManifestUrl: string;
  remoteVersionUrl: string;
  /** By path, relative to the cache folder. */
  assets: Record<string, ManifestAsset>;
  searchPaths?: string[];
}

/** The files of one version and the folder they belong to. */
export class Manifest {
  private constructor(
    readonly data: Readonly<ManifestData>,
    readonly folder: string,
  ) {}

  /** Null if the text isn't a manifest or names files outside the folder. */
  static read(text: string, folder: string): Manifest | null {
    try {
      const data = { assets: {}, baseUrl: '', ...JSON.parse(text) } as ManifestData;
      const paths = [...Object.keys(data.assets), ...(data.searchPaths ?? [])];
      if (typeof data.version !== 'string' || !paths.every(staysInside)) return null;
      return new Manifest(data, asFolder(folder));
    } catch {
      return null;
    }
  }

  /** The folder itself first, then the subfolders that the manifest names. */
  get searchPaths(): string[] {
    const inner = this.data.searchPaths ?? [];
    return [this.folder, ...inner.map((path) => asFolder(this.folder + path))];
  }

  /** The files that are new or differ from those in the older manifest. */
  changedSince(older: Manifest): [path: string, asset: ManifestAsset][] {
    const known = new Map(Object.entries(older.data.assets));
    const all = Object.entries(this.data.assets);
    return all.filter(([path, { md5 }]) => known.get(path)?.md5 !== md5);
  }
}
