import { readFileSync } from 'node:fs';
import { rename, writeFile } from 'node:fs/promises';

/** Readers see the old file or the new one, never a part. */
export async function writeWhole(file: string, data: Buffer | string): Promise<void> {
  const draft = `${file}.${process.pid}.draft`;
  await writeFile(draft, data);
  await rename(draft, file);
}

/**
 * The text of source files, named from the project's folder. As part of a version it makes anew what
 * they made, when they change.
 */
export function sourceText(...files: string[]): string {
  return files.map((file) => readFileSync(file, 'utf8')).join();
}
