import { createHash, randomBytes, timingSafeEqual } from 'node:crypto';

const digest = (text: string) => createHash('sha256').update(text).digest();

/** Proves a login. Only whoever was given its text knows it. */
export class Ticket {
  private digest: Uint8Array = new Uint8Array();

  /** Makes all earlier texts worthless. */
  renew(): string {
    const text = randomBytes(24).toString('hex');
    this.digest = digest(text);
    return text;
  }

  /** How long it takes tells nothing about the right text. */
  matches(text: string): boolean {
    return this.digest.length > 0 && timingSafeEqual(digest(text), this.digest);
  }
}
