import { api } from '../../app/hub';
import { getUserInfo } from '../services';
import type { ShareRecord } from './endpoints';

const countShare = (itemId: ShareRecord['itemId']) =>
  itemId === ''
    ? api('PUT /api/quiran/item/share/', { repeatable: true })
    : api('PUT /api/quiran/item/share/:itemId', { repeatable: true, params: { itemId } });

/** Counts a share for the item, and for the member if one is signed in. Failures are silent. */
export function recordShare(record: ShareRecord) {
  return Promise.allSettled([
    countShare(record.itemId),
    getUserInfo().then(() => api('POST /api/quiran/member/share/record', { repeatable: true, body: record })),
  ]);
}
