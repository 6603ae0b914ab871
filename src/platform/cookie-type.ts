import type { CookieRecord } from './contracts';

export interface CookieWriting {
  options: CookieRecord;
  origin: string;
  /** The same cookie as the text of a Set-Cookie header. */
  cookies: string;
}

export interface Cookies {
  /** Writes one cookie into the jar that requests to its origin carry. */
  setCookie(cookie: CookieWriting): Promise<void>;
  getCookies(origin: string): Promise<Record<string, string>>;
}
