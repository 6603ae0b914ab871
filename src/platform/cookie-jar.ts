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

/** Values as they were before they were made fit for a header. */
export const readable = (cookies: Record<string, string>): Record<string, string> =>
  Object.fromEntries(
    Object.entries(cookies).map(([name, value]) => {
      try {
        return [name, decodeURIComponent(value)];
      } catch {
        return [name, value];
      }
    }),
  );
