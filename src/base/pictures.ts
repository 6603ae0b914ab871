import { isAndroidWeb } from '../platform/flags';
import { isHighSpeedNetwork } from '../platform/network';
import { page } from '../platform/page';
import { isApiAddress } from './api-address';
import { getApiOrigin } from './environment';
import { settings } from './settings';

/** Builds one operation of the image service, such as "/resize,w_750,m_lfit". A null value gives just the name. */
export const imageParamConcat = (operation: string, parameters: Record<string, unknown>) =>
  `/${operation},${Object.entries(parameters)
    .map(([key, value]) => (value === undefined || value === null ? key : `${key}_${value}`))
    .join(',')}`;

export const roundMax = (value: number, maximum: number) => (value > maximum ? maximum : Math.round(value));

const MAX_SIDE_PX = 4096;
const marker = 'x-oss-process=image';
const primary = `//${settings.imageHost}`;

/** Distributes pictures over the service's eight other hosts. A picture always gets the same host. */
function shard(address: string) {
  const ending = /(\w{2})\.\w+$/.exec(address)?.[1] ?? '';
  const number = Number.parseInt(ending, 16);
  if (Number.isNaN(number)) return address;
  const host = settings.imageHost.replace('1', String((number % 8) + 2));
  return address.replace(primary, `//${host}`);
}

/** The whole address of a picture or a film that may lack its host or scheme. Browsers complete it by their page's. */
export function withHost(address: string) {
  if (page.host || !address.startsWith('/')) return address;
  return address.startsWith('//') ? `https:${address}` : getApiOrigin() + address;
}

export interface CopyOptions {
  resizeM?: string;
  /** 1: a picture smaller than the copy stays as it is. */
  limit?: 0 | 1;
}

/** The URL of a resized copy of a picture. `width` and `height` are image pixels, not layout units. */
export function formatCdn(
  address: string | null | undefined,
  width?: number,
  height?: number,
  _watermarks?: unknown,
  { resizeM = 'lfit', limit = 0 }: CopyOptions = {},
): string {
  if (!address) return withHost(settings.placeholderPicture);
  const start = address.indexOf('//');
  let url = start < 0 ? withHost(address) : `https:${address.slice(start)}`;
  url = shard(url.replace(settings.imageTestHost, settings.imageHost));
  if (isApiAddress(url)) return withHost(settings.placeholderPicture);
  const [path = '', query] = url.split('#')[0]!.split('?');
  const extension = path.slice(path.lastIndexOf('.') + 1);

  const joint = query ? '&' : '?';
  if (query) url += url.includes(marker) ? '' : joint + marker;
  else url += joint + marker;
  url += imageParamConcat('resize', {
    m: resizeM,
    limit,
    ...(width ? { w: roundMax(width, MAX_SIDE_PX) } : {}),
    ...(height ? { h: roundMax(height, MAX_SIDE_PX) } : {}),
  });
  if (!url.includes('/format')) {
    if (isAndroidWeb) url += imageParamConcat('format', { webp: undefined });
    else if (extension === 'png') url += imageParamConcat('format', { png: undefined });
  }
  return isHighSpeedNetwork() ? url : url + imageParamConcat('quality', { q: 50 });
}
