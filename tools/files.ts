import { readFileSync } from 'node:fs';
import { rename, writeFile } from 'node:fs/promises';

/** Readers see either the old file or the new one, never a part. */
export async function writeWhole(file: string, data: Buffer | string): Promise<void> {
  const draft = `${file}.${process.pid}.draft`;
  await writeFile(draft, data);
  await rename(draft, file);
}

/**
 * The text of source files, by paths from the project's root. Used in a version, it invalidates the
 * results of that code when the code changes.
 */
export function sourceText(...files: string[]): string {
  return files.map((file) => readFileSync(file, 'utf8')).join();
}
