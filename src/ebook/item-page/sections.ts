import type { DetailSection, FullItem } from '../../item/records';

export const PARAGRAPH_STYLE = 'font-size:15px;line-height:28px';

/** The description for phones, or else the one for desktops. */
export function sectionsOf({ fullItemDTO: { itemDetail } }: FullItem): readonly DetailSection[] {
  const sections = itemDetail?.wapDetail?.length ? itemDetail.wapDetail : itemDetail?.pcDetail;
  return sections ?? [];
}
