import { createHash, randomBytes, timingSafeEqual } from 'node:crypto';

const digest = (text: string) => createHash('sha256').update(text).digest();

/** Proves a login. How long a comparison takes tells nothing about the right text. */
export class Ticket {
  readonly text = randomBytes(24).toString('hex');
  private readonly digest = digest(this.text);

  matches(text: string): boolean {
    return timingSafeEqual(digest(text), this.digest);
  }
}
