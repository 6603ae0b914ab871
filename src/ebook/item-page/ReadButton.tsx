/*
 * Draws one button whose label, look and enabled state combine the purchase state from the page
 * with the download record kept for the current user. The purchase flags decide whether the full
 * book or the trial is meant, and `useReadBook` receives that answer. It returns the one action
 * that both the paused and the idle button run. While a download is running, the button shows only
 * its percentage and has no press handler.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { useShop } from '../../app/hub';
import type { FullItem } from '../../item/records';
import { Button, Text, createStyles, theme, useDelayedFlag } from '../../kit';
import { DownloadStatus, percentOf, useBook } from '../store/books';
import type { PurchaseState } from './offer';
import { useReadBook } from './use-read-book';

interface EbookDownloadButtonProps {
  item: FullItem;
  purchaseState: PurchaseState;
  /** This is the only button in the bar. */
  isAlone: boolean;
  style: StyleProp<ViewStyle>;
}

/** Downloads the book or its trial, shows the progress, and opens the reader. */
export function EbookDownloadButton({ item, purchaseState, isAlone, style }: EbookDownloadButtonProps) {
  const { isPayd, isPaydSell, isFreeItem } = purchaseState;
  // A presale buyer counts as whole too, although the button stays disabled for them until the
  // release.
  const isWhole = isPayd || isPaydSell || isFreeItem;
  const userId = useShop(({ user }) => user.baseUser.id);
  const book = useBook(userId, item.fullItemDTO.item.id);
  const { isBusy, read } = useReadBook(item, isWhole);
  const loading = useDelayedFlag(isBusy);
  const percent = percentOf(book?.downloadProgress);
  // The trial's download status doesn't apply to the purchased book.
  const status = isWhole && !book?.complete ? DownloadStatus.none : book?.downloadStatus;
  // Spread ahead of the other props, so that the last button can override `ghost` with its own
  // `type`. `as const` keeps the values from widening to `string`.
  const look = { type: 'ghost', size: 'large', style } as const;

  if (status === DownloadStatus.running) return <Button {...look}>{`加载中${percent}%`}</Button>;
  // A trial paused at 40% doesn't reach this branch once the user has bought the book: its record
  // isn't `complete`, so `status` is `none` and the label is 立即阅读.
  if (status === DownloadStatus.paused) {
    return (
      <Button {...look} name={`已加载${percent}% 继续`} loading={loading} onClick={read}>
        <View style={styles.lines}>
          <Text style={styles.loaded}>{`已加载${percent}%`}</Text>
          <Text style={styles.resume}>继续</Text>
        </View>
      </Button>
    );
  }
  return (
    <Button
      {...look}
      type={isAlone ? 'primary' : 'ghost'}
      loading={loading}
      disabled={isPaydSell || (!isWhole && !item.directory?.[0]?.include)}
      onClick={read}
    >
      {isPayd || isPaydSell ? '立即阅读' : isFreeItem ? '免费阅读' : '免费试读'}
    </Button>
  );
}

const styles = createStyles({
  lines: { alignItems: 'center' },
  loaded: { fontSize: theme.font_size_caption_sm, lineHeight: 14, color: theme.color_primary },
  resume: {
    fontSize: theme.font_size_heading,
    lineHeight: 20,
    fontWeight: '500',
    color: theme.color_primary,
  },
});
