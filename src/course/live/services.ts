import { api, withDevicePrice, type ItemId } from '../../app/hub';
import type { Reservation } from '../endpoints';
import type { LiveReportRecord } from './records';

export const getLiveDetail = (id: ItemId) =>
  api('GET /api/quiran/live/liveon/livechannel/detail', { query: { id } });

export const getLiveStatus = (id: ItemId) =>
  api('GET /api/quiran/live/liveon/livechannel/liveStatus', { query: { id } });

export const postLiveReserveCreate = (body: Reservation) =>
  api('POST /api/quiran/live/web/reserve/create', { body });

export const postLiveReserveCancel = (body: Reservation) =>
  api('POST /api/quiran/live/web/reserve/cancel', { body });

export const getLiveRoomItems = (channelId: number) =>
  api('GET /api/quiran/item/live/liveRoomItems/:channelId', { params: { channelId } }).then((items) =>
    items?.map(withDevicePrice),
  );

export const postLiveSensitiveValidate = (content: string) =>
  api('POST /api/quiran/live/web/validate/sensitiveValidate', { reads: true, body: { content } });

export const getLiveMiscConfiguration = () =>
  api('GET /api/misc/configuration/live/paging', { query: { pageNo: 1, pageSize: 999 } });

export const postReport = (body: LiveReportRecord) => api('POST /api/quiran/live/report', { body });
