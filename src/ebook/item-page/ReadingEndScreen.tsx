/*
 * Congratulates the reader at the end of a book, offers to share it, and lists further reading.
 * The book and its author's other books come from the shop state under the route's `itemId`, while
 * the general recommendations are fetched on mounting and kept in local state. That list is held
 * back until it is clear whether the author's shelf above it will appear. The share dialog is
 * mounted only while the store has the book.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { alreadyReported, Part, useDispatch, useReload, useRoute, useShop } from '../../app/hub';
import { itemOnSale } from '../../item';
import type { RecommendEntry } from '../../item/recommend/records';
import { BasePage, Button, Svg, Text, createStyles, theme } from '../../kit';
import { BookShelf, RecommendedPage } from './Recommendations';
import { formatShareData } from './share';

/**
 * One shared array keeps the same reference across renders, where a fresh `[]` would look like new
 * rows each time.
 */
const noEntries: readonly RecommendEntry[] = [];

/** Shown after the last page of a full book: recommends what to read next. */
export default function ReadingEndScreen() {
  const dispatch = useDispatch();
  const reload = useReload();
  const { itemId } = useRoute('EbookItemReadingEnd').params;
  // `failed` has three readings below: true releases the recommendations, false does so only if
  // there is no book, and undefined keeps them waiting unless `sameAuthor` is there.
  const { book, sameAuthor, failed } = useShop(({ item }) => ({
    book: itemOnSale(item?.items[itemId])?.fullItemDTO.item,
    sameAuthor: item?.otherRecommends[itemId],
    failed: item?.failed[itemId],
  }));
  // The author's books stand above the recommended ones, and would push them down. Without a book, none will come.
  const isAuthorKnown = !!sameAuthor || failed || (failed === false && !book);
  // Filled even while the author's shelf is unsettled. The check is made at render, so an early
  // answer waits here and isn't lost.
  const [recommended, setRecommended] = useState(noEntries);
  // Can't become true without a book, as the share button is disabled then.
  const [isSharing, setSharing] = useState(false);

  // An answer without details sets the empty list, and a rejection leaves it in place, so the top
  // of the page shows either way.
  useEffect(() => {
    dispatch({
      type: 'common/getFindRecommend',
      param: { type: 'targetType', id: 'readEndOfEBook', itemSize: 20 },
    }).then((answer) => setRecommended(answer?.itemRecommendDetails ?? noEntries), alreadyReported);
  }, [dispatch]);

  return (
    <BasePage title="阅读完成" handleRefresh={reload}>
      <RecommendedPage entries={isAuthorKnown ? recommended : noEntries}>
        <View style={styles.top}>
          <View style={styles.medal}>
            <Svg type="book" size={64} color={theme.brand_primary} />
          </View>
          <Text style={styles.words}>恭喜您成功读完了整本书！</Text>
          <Button type="ghost" disabled={!book} onClick={() => setSharing(true)} style={styles.share}>
            分享
          </Button>
        </View>
        <BookShelf title="同作者作品" entries={sameAuthor ?? noEntries} />
      </RecommendedPage>
      {book && (
        <Part
          name="ShareChannelModal"
          visible={isSharing}
          onClose={() => setSharing(false)}
          shareData={formatShareData(book)}
        />
      )}
    </BasePage>
  );
}

const styles = createStyles({
  top: { alignItems: 'center', gap: theme.space_lg, paddingVertical: 32, backgroundColor: theme.white },
  medal: {
    width: 128,
    height: 128,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 64,
    backgroundColor: theme.primary_background,
  },
  words: { color: theme.color_text_secondary },
  share: { width: 128 },
});
