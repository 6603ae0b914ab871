/*
 * Holds the patterns for an address form's fields and converts between a `Region` and the parallel
 * lists of names and ids that a region picker works with.
 */
import type { Region, ShippingAddress } from '../../accounts/user-data/records';

/**
 * Two to 25 ASCII letters, digits, underscores or Chinese characters. Spaces don't match: "LiNa"
 * passes, "Li Na" fails.
 */
export const namePattern = /^[\w\u4E00-\u9FA5]{2,25}$/;
export const detailPattern = /^[\s\S]{5,120}$/;

export type AddressField = 'receiveUserName' | 'mobile' | 'detail' | 'postcode';

/** Sets every level from the selection; a district without streets clears the street. */
export function pickedRegion(names: readonly string[], ids: readonly string[]): Region {
  const [province = '', city = '', region = '', street = ''] = names;
  // Ids ['1', '2', '3'] give no fourth number, so `streetId` becomes ''; a street id of 0 ends up
  // the same.
  const [provinceId = 0, cityId = 0, regionId = 0, streetId] = ids.map(Number);
  return { province, provinceId, city, cityId, region, regionId, street, streetId: streetId || '' };
}

export function regionOf(address: ShippingAddress): Region {
  const { province, provinceId, city, cityId, region, regionId, street, streetId } = address;
  return { province, provinceId, city, cityId, region, regionId, street, streetId };
}

export const regionNames = ({ province, city, region, street }: Region) =>
  [province, city, region, street].filter(Boolean).join(' ');

/**
 * Keeps four places even when an id is missing, so positions still tell the level, whereas
 * `regionNames` drops empty levels.
 */
export const regionIds = ({ provinceId, cityId, regionId, streetId }: Region) =>
  [provinceId, cityId, regionId, streetId].map((id) => String(id ?? ''));
