import { lastOf } from '../../base/arrays';
import { linkTo } from '../../app/hub';
import type { Attribute, ItemDTO } from '../records';

/** The non-empty basic attributes: author, publisher and the like. */
export const basicAttributesOf = ({ otherAttributes }: ItemDTO) =>
  lastOf(otherAttributes?.filter(({ group }) => group === 'BASIC'))?.otherAttributes?.filter(
    ({ attrVal }) => attrVal,
  ) ?? [];

/** The link to more works of a person or a publisher. */
export function worksLink({ attrKey, attrVal }: Attribute, publisherId: number | null | undefined) {
  if (attrKey !== '出版社') return linkTo('Search', { query: { attributes: `${attrKey}:${attrVal}` } });
  return publisherId ? linkTo('Shop', { shopId: publisherId }) : undefined;
}
