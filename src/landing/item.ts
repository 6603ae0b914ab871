import { defaultDivisionIds } from '../base/constants';
import { getStore } from '../base/storage';
import { quiranGetFullItem } from '../item/services';
import { pageWidth, rem, showPoster } from './poster';

const HEADER_HEIGHT = 44;

export async function landOnItem(itemId: string) {
  const divisionIds = (await getStore<string>('divisionIds')) || defaultDivisionIds;
  const [provinceId, cityId, districtId] = divisionIds.split(',');
  const answer = await quiranGetFullItem({ provinceId, cityId, districtId, itemId });
  const item = answer?.fullItemDTO.item;
  // Ebook and course pages start with different pictures.
  if (item?.mainImage && item.status === 1 && !answer?.ebook && !item.extra?.courseType)
    showPoster({ uri: item.mainImage, top: rem(HEADER_HEIGHT), width: pageWidth, height: pageWidth });
}
