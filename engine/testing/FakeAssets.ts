import { clock } from '../core/clock';
import type { AssetEntry, AssetKind } from '../resources/AssetEntry';
import { type Answer, type AssetSource, assetSource } from '../resources/AssetSource';
import { resources } from '../resources/Resources';

/**
 * Answers loads from memory: with the contents set here, and with the game's own assets. Any path
 * can be delayed or made to fail.
 */
export class FakeAssets implements AssetSource {
  /** Paths and addresses in the order they were requested. */
  readonly asked: string[] = [];
  /** Ms by path; others arrive on the next step. */
  delays: Record<string, number> = {};
  /** Errors by path. */
  failures: Record<string, unknown> = {};
  /** Contents by address. */
  readonly addresses: Record<string, string | Uint8Array> = {};

  /** Whether other addresses are actually requested instead of getting a 404. */
  web = false;

  add(kind: AssetKind, path: string, content: unknown): void {
    resources.install([{ kind, path, load: () => content }]);
  }

  /**
   * Loads everything that is normally loaded lazily, so that from then on only manual time decides
   * when it arrives.
   */
  async readAhead(): Promise<void> {
    const late = [...resources.entries()].filter(({ instant }) => !instant);
    const read = await Promise.allSettled(late.map(async (entry) => entry.load()));
    resources.install(
      late.map((entry, i): AssetEntry => {
        const result = read[i];
        const load = () => {
          if (result?.status === 'fulfilled') return result.value;
          // Reported to whoever requests it.
          throw result?.reason;
        };
        return { ...entry, load };
      }),
    );
  }

  read(entry: AssetEntry, answer: Answer): void {
    this.after(entry.path, answer, () => assetSource.read(entry, answer));
  }

  readUrl(address: string, answer: Answer): void {
    this.after(address, answer, () => {
      const content = this.addresses[address];
      if (content === undefined && this.web) assetSource.readUrl(address, answer);
      else if (content === undefined) answer(new Error('status 404'));
      else answer(null, typeof content === 'string' ? new TextEncoder().encode(content) : content);
    });
  }

  private after(path: string, answer: Answer, succeed: () => void): void {
    this.asked.push(path);
    clock.after(this.delays[path] ?? 0, () => {
      if (path in this.failures) answer(this.failures[path]);
      else succeed();
    });
  }
}

export function useFakeAssets(): FakeAssets {
  const fake = new FakeAssets();
  resources.source = fake;
  return fake;
}
