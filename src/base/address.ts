import { page } from '../platform/page';
import { cookieDomain, getApiOrigin } from './environment';
import { parse, type Query } from './query';

export interface ParsedUrl {
  url: string;
  scheme?: string;
  slash: string;
  host: string;
  port?: string;
  /** Without the leading slash. */
  path?: string;
  query?: string;
  hash?: string;
  params: Query;
}

const shape =
  /^(?:([A-Za-z]+):)?(\/{0,3})([A-Za-z0-9.-]+)(?::(\d+))?(?:\/([^?#]*))?(?:\?([^#]*))?(?:#([\s\S]*))?$/;

/**
 * Parses a URL; invalid input gives empty fields. A bare path's first segment is taken as the host, so
 * prepend an origin first.
 */
export function getUrlParams(text: string): ParsedUrl {
  const found = shape.exec(text);
  if (!found)
    return { url: '', scheme: '', slash: '', host: '', port: '', path: '', query: '', hash: '', params: {} };
  const [url, scheme, slash = '', host = '', port, path, query, hash] = found;
  return { url, scheme, slash, host, port, path, query, hash, params: query ? parse(query) : {} };
}

/** Adds the scheme that a link with a host may lack: the page's own, or `https:` on phones, which may block `http:`. */
export const withScheme = (link: string) =>
  /^https?:/i.test(link) ? link : `${page.scheme || 'https'}://${link.replace(/^\/\//, '')}`;

export interface UrlJumpTarget {
  /** The full URL to open. */
  truthUrl: string;
  /** The link leads to one of the app's own sites. */
  isInnerUrl: boolean;
}

const domainLink = /^(?:(?:https?:)?\/\/(?:www\.)?)?[a-z0-9]+(?:[-.][a-z0-9]+)*\.[a-z]{2,5}(?::\d{1,5})?/;
/** A server on localhost or at an IP address. */
const machineLink = /^(?:https?:)?\/\/(?:localhost|\d{1,3}(?:\.\d{1,3}){3})(?::\d{1,5})?(?=[/?#]|$)/;

/** The host or a subdomain of it: "shop.example.evil.com" and "myshop.example" don't match. */
const isInnerHost = (host: string, innerHosts: readonly string[]) =>
  innerHosts.some((inner) => host === inner || host.endsWith(`.${inner}`));

/** Creates a function that classifies a link as inner or outer, and returns false for a text that isn't a link. */
export const getUrl =
  (innerHosts: readonly string[] | string, base: string | (() => string)) =>
  (link: string | null | undefined | false | 0): UrlJumpTarget | false => {
    if (typeof link !== 'string') return false;
    const text = link.trim();
    if (domainLink.test(text) || machineLink.test(text)) {
      const { url, host } = getUrlParams(text);
      if (!url) return false;
      return {
        truthUrl: url,
        // Package downloads always open outside the app.
        isInnerUrl: isInnerHost(host, [innerHosts].flat()) && !/\.(apk|zip)$/.test(text),
      };
    }
    const site = typeof base === 'string' ? base : base();
    const { url, host, path } = getUrlParams(site + text);
    // Checks the host again, because a text like ".evil.com/x" appended to our origin would change it.
    return path && host === getUrlParams(site).host ? { truthUrl: url, isInnerUrl: true } : false;
  };

/** Classifies a link as inner or outer. Every link goes through this before it is opened. */
export const getUrlForUrlJump = getUrl(cookieDomain, () =>
  page.host ? `${page.scheme}://${page.host}` : getApiOrigin(),
);

/** The URL that opens the app's page in the iOS settings. */
export const isAppSettingUrl = (url: string) => url === 'app-settings:';
