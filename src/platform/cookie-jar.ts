import type { CookieRecord } from './contracts';

interface CookieWriting {
  options: CookieRecord;
  origin: string;
  /** The same cookie as the text of a Set-Cookie header. */
  cookies: string;
}

/** Stores a cookie, which is then sent with requests to its origin. */
export type SetCookie = (cookie: CookieWriting) => Promise<void>;
