import type { FullItem, Sku } from '../records';

/** The selected series item and SKU as text: "已选  白话插图本, 雾蓝 横线". */
export function selectedText({ itemRelation, fullItemDTO }: FullItem, sku: Sku | undefined): string {
  const relation = itemRelation?.itemRelationDetails?.find(({ itemId }) => itemId === fullItemDTO.item.id);
  const name = relation?.alias || relation?.itemName;
  const series = name ? `${name}, ` : '';
  const values = (sku ?? fullItemDTO.skus?.[0])?.attributes?.map(({ attrVal }) => attrVal).join(' ');
  return `已选\u00A0\u00A0${series}${values || '默认'}`;
}
