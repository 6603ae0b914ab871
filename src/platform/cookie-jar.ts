import type { CookieRecord } from './contracts';

interface CookieWriting {
  options: CookieRecord;
  origin: string;
  /** The same cookie as the text of a Set-Cookie header. */
  cookies: string;
}

/** Writes one cookie into the jar that requests to its origin carry. */
export type SetCookie = (cookie: CookieWriting) => Promise<void>;
