import { rename, writeFile } from 'node:fs/promises';

/** Readers see the old file or the new one, never a part. */
export async function writeWhole(file: string, data: Buffer | string): Promise<void> {
  const draft = `${file}.${process.pid}.draft`;
  await writeFile(draft, data);
  await rename(draft, file);
}
