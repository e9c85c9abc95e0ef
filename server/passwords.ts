import { createHash, randomBytes } from 'node:crypto';
import type { Row } from './json-api/store';

/** The password of everybody who has not chosen another: the people of this server exist for trying things out. */
export const everyPassword = 'password';

/** The code of every verification mail. */
export const everyCode = '0123';

/** Passwords that people have chosen. */
export class Passwords {
  private readonly salt = randomBytes(16);
  private readonly chosen = new WeakMap<Row, string>();

  choose(user: Row, password: string): void {
    this.chosen.set(user, this.digest(password));
  }

  fits(user: Row, password: unknown): boolean {
    const chosen = this.chosen.get(user);
    return chosen ? this.digest(String(password)) === chosen : password === everyPassword;
  }

  private digest(password: string): string {
    return createHash('sha256').update(this.salt).update(password).digest('hex');
  }
}
