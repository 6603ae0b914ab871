import { useDeferredValue, useEffect } from 'react';
import { ignoreFailure, isWeb, useModule, useNavigation, useReload, useRoute, useShop } from '../../app/hub';
import type { FullItem } from '../records';
import { ItemPage } from './ItemPage';
import { ItemSkeleton } from './ItemSkeleton';
import { FailedItem, RemovedItem } from './NoItem';
import { usePageTitle } from './use-page-title';

// The model's effects are bundled with the screen, which needs them at once.
// If this fails, the first action fetches them again and reports it.
import('../effects').catch(ignoreFailure);

/** The screen of all item routes: the item's page, or its loading, missing or failed state. */
export default function ItemWrapScreen() {
  const { itemId } = useRoute('Item', 'ItemComments', 'ItemCourseList').params;
  const { item, hasFailed } = useShop((state) => ({
    item: state.item?.items[itemId],
    hasFailed: state.item?.failed[itemId],
  }));
  const reload = useReload();
  // Deferred, so that the skeleton's back button stays responsive while the page renders.
  const isReady = useDeferredValue(!!item);
  if (!item && hasFailed) return <FailedItem load={reload} />;
  if (!item || !isReady) return <ItemSkeleton itemId={itemId} />;
  if (item.itemStatus === 'remove') return <RemovedItem />;
  return <CachedItem item={item} />;
}

function CachedItem({ item }: { item: FullItem }) {
  const { name, mainImage, status } = item.fullItemDTO.item;
  usePageTitle(name, mainImage);
  if (item.ebook) return <Ebook item={item} />;
  return Number(status) === 1 ? <ItemPage item={item} /> : <RemovedItem />;
}

/** Ebooks have a page of their own. */
function Ebook({ item }: { item: FullItem }) {
  const { setParams } = useNavigation('Item');
  const isMarked = useRoute('Item', 'ItemComments', 'ItemCourseList').params.itemType === 'ebook';
  useEffect(() => {
    // The site picks which of the two apps to offer from this URL parameter.
    if (isWeb && !isMarked) setParams({ itemType: 'ebook' });
  }, [isMarked, setParams]);
  const { module: Page, failed, retry } = useModule('EbookItemWrapIndex');
  if (failed) return <FailedItem load={retry} />;
  return Page ? <Page /> : <ItemSkeleton itemId={item.fullItemDTO.item.id} />;
}
