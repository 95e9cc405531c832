import { asFolder, staysInside } from '../files';

export interface ManifestAsset {
  /** Lowercase hexadecimal, of the file's bytes. */
  readonly md5: string;
  readonly size?: number;
  /** An archive, which is unpacked beside itself and then removed. */
  readonly compressed?: boolean;
}

export interface ManifestData {
  version: string;
  /** Where all files lie. Without one, an update takes them from where the local manifest says. */
  baseUrl: string;
  remoteManifestUrl: string;
  remoteVersionUrl: string;
  /** By path, relative to the cache folder. */
  assets: Record<string, ManifestAsset>;
  searchPaths?: string[];
}

/** The files of one version, and the folder to which they belong. */
export class Manifest {
  private constructor(
    readonly data: Readonly<ManifestData>,
    readonly folder: string,
  ) {}

  /** Null when the text is no manifest, or names files outside of the folder. */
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

  /** The folder itself first, then those that the manifest names in it. */
  get searchPaths(): string[] {
    const inner = this.data.searchPaths ?? [];
    return [this.folder, ...inner.map((path) => asFolder(this.folder + path))];
  }

  /** What is new or has another content than in the older manifest. */
  changedSince(older: Manifest): [path: string, asset: ManifestAsset][] {
    const known = new Map(Object.entries(older.data.assets));
    const all = Object.entries(this.data.assets);
    return all.filter(([path, { md5 }]) => known.get(path)?.md5 !== md5);
  }
}
