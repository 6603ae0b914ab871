import type { FullItem, Sku } from '../records';

const MAX_SERIES_NAME = 12;

/** The selected series item and SKU as text: "已选  白话插图本, 雾蓝 横线". */
export function selectedText({ itemRelation, fullItemDTO }: FullItem, sku: Sku | undefined): string {
  const relation = itemRelation?.itemRelationDetails?.find(({ itemId }) => itemId === fullItemDTO.item.id);
  const name = relation?.alias || relation?.itemName;
  // Shortened, so that the line doesn't end before the chosen values.
  const isLong = !!name && name.length > MAX_SERIES_NAME;
  const series = name ? `${isLong ? `${name.slice(0, MAX_SERIES_NAME - 1)}…` : name}, ` : '';
  const values = (sku ?? fullItemDTO.skus?.[0])?.attributes?.map(({ attrVal }) => attrVal).join(' ');
  return `已选\u00A0\u00A0${series}${values || '默认'}`;
}
