import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useShop } from '../../app/hub';
import { rowsOf } from '../../base/arrays';
import { shieldTaps, useDelayedFlag, useOnline, type Pages } from '../../kit';
import type { OrderRecord } from '../../orders/records';
import type { BookInfo } from '../../platform/database';
import { useDownloadedBooks } from '../store/books';

/** How long the orders may take before the books on the device are listed. The line can be connected, but dead. */
const ORDERS_WAIT_MS = 2000;

/** An order, or a book on the device that no loaded order contains. */
export type ListedBook = OrderRecord | BookInfo;

/**
 * Adds the books on the device to the orders while these can't be loaded: they open without a network. After that they
 * stay until the screen closes, so that none vanishes, unless the list goes on with more orders.
 */
export function useListedBooks(list: Pages<OrderRecord>): Pages<ListedBook> {
  const { rows: orders, final, failed } = list;
  const isOnline = useOnline();
  const hasOrders = orders.length > 0;
  const isWaiting = !hasOrders && !final;
  const isLate = useDelayedFlag(isWaiting, ORDERS_WAIT_MS);
  const isCutOff = !isOnline || isLate || (isWaiting && failed);
  const [hasBeenCutOff, setHasBeenCutOff] = useState(isCutOff);
  if (isCutOff && !hasBeenCutOff) setHasBeenCutOff(true);

  const hasMoreOrders = isOnline && hasOrders && !final;
  const userId = useShop(({ user }) => user.baseUser.id);
  const downloaded = useDownloadedBooks(hasBeenCutOff && !hasMoreOrders ? userId : undefined);
  const books = useMemo(() => {
    const lines = orders.flatMap(({ orderLines }) => rowsOf(orderLines));
    const ordered = new Set(lines.map(({ skuInfo }) => String(skuInfo?.itemId)));
    return downloaded.filter(({ bookId }) => !ordered.has(bookId));
  }, [orders, downloaded]);
  const rows = useMemo(() => [...orders, ...books], [orders, books]);

  const lacksOrders = !hasOrders && books.length > 0;
  const lackedOrders = useRef(false);
  useLayoutEffect(() => {
    // The orders take the places of the books, and a tap on one must not open another.
    if (hasOrders && lackedOrders.current) shieldTaps();
    lackedOrders.current = lacksOrders;
  }, [hasOrders, lacksOrders]);
  return books.length ? { ...list, rows, status: 'ready', isPaused: true } : list;
}
