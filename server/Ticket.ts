import { createHash, randomBytes, timingSafeEqual } from 'node:crypto';

const digest = (text: string) => createHash('sha256').update(text).digest();

/** Proves a login. Only its recipient knows the text. */
export class Ticket {
  private digest: Uint8Array = new Uint8Array();

  /** Invalidates all earlier texts. */
  renew(): string {
    const text = randomBytes(24).toString('hex');
    this.digest = digest(text);
    return text;
  }

  /** Takes equally long for any text, so that the time reveals nothing. */
  matches(text: string): boolean {
    return this.digest.length > 0 && timingSafeEqual(digest(text), this.digest);
  }
}
